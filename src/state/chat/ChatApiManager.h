#pragma once

#include <optional>

#include "engine/Routine.h"
#include "messages/ChatMessages.h"

namespace ChatApiManager
{
/// Loads the recent messages of the public channels, except the channels in `disabledChannels`. Returns
/// `std::nullopt` if the request fails.
Routine<std::optional<MongoChatHistory>> GetPublicChatHistoryAsync(std::vector<ChannelId> disabledChannels);
} // namespace ChatApiManager
