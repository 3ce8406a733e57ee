#pragma once

#include <optional>

#include "engine/Routine.h"
#include "messages/ChatMessages.h"

namespace ChatApiManager
{
/// What was last said in the public channels, without those. Nothing when it cannot be had.
Routine<std::optional<MongoChatHistory>> GetPublicChatHistoryAsync(std::vector<ChannelId> disabled);
} // namespace ChatApiManager
