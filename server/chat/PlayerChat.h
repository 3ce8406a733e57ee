#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "messages/ChatMessages.h"

/// What the chat knows of a player. There are two lists of those whom he has blocked: the game server's, and
/// the chat's own.
struct PlayerChat {
    std::vector<ChatboxChannelConfiguration> Channels; ///< those that he has ever changed
    std::vector<std::string> Blocked;
    std::vector<std::string> BlockedInChat;
    bool IsMuted = false;
    std::vector<std::string> UnreadWhispers; ///< messages that he was sent, and may not have read

    bool HasDisabled(ChannelId channel) const
    {
        return std::ranges::any_of(
            Channels, [&](const auto &one) { return one.ChannelId == int(channel) && !one.Enabled; });
    }
    /// He gets no parcels from them, and no invitations to a clan or a raid.
    bool HasBlocked(const std::string &username) const { return std::ranges::count(Blocked, username) > 0; }
    bool HidesLinesOf(const std::string &username) const
    {
        return std::ranges::count(BlockedInChat, username) > 0;
    }
};
