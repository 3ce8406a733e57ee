#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "messages/ChatMessages.h"

/// A player's chat settings, and the names of the players whom this player has blocked.
struct PlayerChat {
    std::vector<ChatboxChannelConfiguration> Channels; ///< only those that the player has changed
    std::vector<std::string> Blocked;                  ///< cannot send items or invitations to the player
    std::vector<std::string> BlockedInChat;            ///< their chat messages are hidden from the player
    bool IsMuted = false;
    std::vector<std::string> UnreadWhispers; ///< whispers to the player, sent again at the next sign-in

    bool HasDisabled(ChannelId channel) const
    {
        return std::ranges::any_of(Channels, [&](const auto &setting) {
            return setting.ChannelId == int(channel) && !setting.Enabled;
        });
    }
    /// Blocked players cannot send items to the player, or invite the player to a clan or a raid.
    bool HasBlocked(const std::string &username) const { return std::ranges::count(Blocked, username) > 0; }
    bool HidesMessagesOf(const std::string &username) const
    {
        return std::ranges::count(BlockedInChat, username) > 0;
    }
};
