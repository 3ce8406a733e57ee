#pragma once

#include <string>
#include <vector>

#include "messages/ChatMessages.h"

/// Private messages (whispers) that the player has not read. The server sends them only once, so they are
/// saved on the device until the player reads them.
class UnreadWhispers
{
public:
    /// Returns the unread messages saved in earlier sessions and clears the list. The caller has to call
    /// `Add` for each message that stays unread.
    std::vector<ChatboxPrivateMessage> TakeSavedMessages();
    void Add(const ChatboxPrivateMessage &whisper);
    void RemoveMessagesFrom(const std::string &sender);

private:
    static std::string File();
    void Save() const;

    std::vector<ChatboxPrivateMessage> whispers;
};
