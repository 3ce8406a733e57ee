#pragma once

#include <deque>
#include <string>

#include "data/Enums.h"

/// One line of a tab.
struct ChatLine {
    std::string Text; ///< as it is shown
    ::GameMode GameMode{};
    bool IsPremium = false;
    bool IsPremiumPlus = false;
    std::string SendingPlayer; ///< of a whisper
    bool IsSystem = false;
    bool IsLive = false; ///< it came while the history was being fetched, and stays below that
    std::string SeenId = {};
    int Number = 0; ///< no other line has it
};

/// One conversation: a channel, or the whispers with one other player.
struct ChatTab {
    static constexpr size_t MostLines = 100;

    ChannelId Channel{};
    std::string OtherPlayerUsername; ///< empty for a channel
    std::deque<ChatLine> Lines;      ///< the newest last
    bool IsMarked = false;           ///< something in it waits to be read

    bool IsPrivate() const { return Channel == ChannelId::privatemessage; }
};
