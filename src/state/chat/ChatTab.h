#pragma once

#include <deque>
#include <string>

#include "data/Enums.h"

/// Where a chat message came from. Used to find duplicates: a message can arrive both from the connection and
/// with the history, and a private message can arrive again with the next connection.
enum class ChatSource { Any, Link, History, EarlierLink };

/// A chat message as shown in a tab.
struct ChatLine {
    std::string Text;   ///< Including time and sender, with the profanity filter applied.
    std::string Sender; ///< The real username. `Text` may contain it filtered.
    ::GameMode GameMode{};
    bool IsPremium = false;
    bool IsPremiumPlus = false;
    bool IsWhisper = false;
    bool IsSystem = false;
    ChatSource Source{}; ///< `Any` once the message can no longer arrive a second time.
    std::string SeenId = {};
    int Number = 0; ///< Unique. Newer messages have higher numbers.
};

/// A conversation: a channel, or the private messages with another player.
struct ChatTab {
    static constexpr size_t MaxLines = 100;

    ChannelId Channel{};
    std::string OtherPlayerUsername; ///< Empty for a channel.
    std::deque<ChatLine> Lines;      ///< Newest last.
    std::string Draft;               ///< Text that the player has typed but not sent.
    bool IsMarked = false;           ///< Whether the tab has unread messages.

    bool IsPrivate() const { return Channel == ChannelId::privatemessage; }
    /// Whether the same message has already arrived from `source`. Each message is matched only once, because
    /// a player can send the same text twice.
    bool TryMerge(const std::string &text, ChatSource source)
    {
        for (auto &line : Lines)
            if (line.Source == source && line.Text == text) {
                line.Source = ChatSource::Any;
                return true;
            }
        return false;
    }
};
