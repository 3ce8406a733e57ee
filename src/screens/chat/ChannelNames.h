#pragma once

#include <string>

#include "data/Enums.h"

struct ChatTab;

namespace ChannelNames
{
/// In the player's language.
std::string Of(ChannelId channel);
/// The clan's and the other player's own names, which are the same in every language.
std::string Of(const ChatTab &tab);
} // namespace ChannelNames
