#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "messages/ChatMessages.h"

/// A player's chat settings. There are two lists of blocked players: one for the game server, and one for the
/// chat.
struct PlayerChat {
    std::vector<ChatboxChannelConfiguration> Channels; ///< only those that the player has changed
    std::vector<std::string> Blocked;
    std::vector<std::string> BlockedInChat;
    bool IsMuted = false;
    std::vector<std::string> UnreadWhispers; ///< sent, but perhaps not read yet

    bool HasDisabled(ChannelId channel) const
    {
        return std::ranges::any_of(Channels, [&](const auto &setting) {
            return setting.ChannelId == int(channel) && !setting.Enabled;
        });
    }
    /// Blocked players cannot send items to the player, or invite the player to a clan or a raid.
    bool HasBlocked(const std::string &username) const { return std::ranges::count(Blocked, username) > 0; }
    bool HidesLinesOf(const std::string &username) const
    {
        return std::ranges::count(BlockedInChat, username) > 0;
    }
};
