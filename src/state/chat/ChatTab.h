#pragma once

#include <deque>
#include <string>

#include "data/Enums.h"

/// Where a chat message came from. Used to find duplicates: the chat server can send a message that the
/// loaded history also contains, and can repeat a private message after reconnecting.
enum class ChatSource { Any, Connection, History, PreviousConnection };

/// A chat message as shown in a tab.
struct ChatLine {
    std::string Text;   ///< With time and sender, after the profanity filter.
    std::string Sender; ///< The exact username. In `Text`, the profanity filter may have changed it.
    ::GameMode GameMode{};
    bool IsPremium = false;
    bool IsPremiumPlus = false;
    bool IsWhisper = false;
    bool IsSystem = false;
    ChatSource Source{};     ///< Helps to recognise messages that the server sends twice.
    std::string SeenId = {}; ///< Saved on the device when the player has seen the message.
    int Number = 0;          ///< Increases with each message and is unique.
};

/// A tab of the chat window: a channel, or the private messages with another player.
struct ChatTab {
    static constexpr size_t MaxLines = 100;

    ChannelId Channel{};
    std::string OtherPlayerUsername; ///< Empty for a channel.
    std::deque<ChatLine> Lines;      ///< Newest last.
    std::string Draft;               ///< Text that the player has typed but not sent.
    bool HasUnread = false;          ///< Whether the tab has unread messages.

    bool IsPrivate() const { return Channel == ChannelId::privatemessage; }
    /// Detects a message that the server has sent twice. Returns true if the tab already contains `text` from
    /// `source`. Each line of the tab matches only once, so that a text that a player has written twice is
    /// also shown twice.
    bool TryMatchDuplicate(const std::string &text, ChatSource source)
    {
        for (auto &line : Lines)
            if (line.Source == source && line.Text == text) {
                line.Source = ChatSource::Any;
                return true;
            }
        return false;
    }
};
