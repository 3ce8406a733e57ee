#pragma once

#include <string>

#include "data/Enums.h"

struct ChatTab;

namespace ChannelNames
{
/// Returns the translated name of a channel.
std::string Of(ChannelId channel);
/// Returns the name of the clan or of the other player for clan and private tabs, otherwise the translated
/// name of the channel.
std::string Of(const ChatTab &tab);
} // namespace ChannelNames
