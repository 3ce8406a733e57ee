#pragma once

#include <deque>
#include <string>

#include "data/Enums.h"

/// The link and the history may both bring a line, and the next link a whisper that an earlier one has
/// brought.
enum class ChatSource { Any, Link, History, EarlierLink };

/// One line of a tab.
struct ChatLine {
    std::string Text;   ///< as it is shown
    std::string Sender; ///< whose name the text may show masked
    ::GameMode GameMode{};
    bool IsPremium = false;
    bool IsPremiumPlus = false;
    bool IsWhisper = false;
    bool IsSystem = false;
    ChatSource Source{}; ///< while the other one may bring it, too
    std::string SeenId = {};
    int Number = 0; ///< no other line has it
};

/// One conversation: a channel, or the whispers with one other player.
struct ChatTab {
    static constexpr size_t MaxLines = 100;

    ChannelId Channel{};
    std::string OtherPlayerUsername; ///< empty for a channel
    std::deque<ChatLine> Lines;      ///< the newest last
    std::string Draft;               ///< what the player writes there, and nowhere else
    bool IsMarked = false;           ///< something in it waits to be read

    bool IsPrivate() const { return Channel == ChannelId::privatemessage; }
    /// Lets a line that the other source has brought stand for both. False when there is none: each one
    /// counts once.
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
