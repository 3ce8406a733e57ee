#pragma once

#include <string>
#include <vector>

#include "messages/ChatMessages.h"

/// The whispers that the player has not looked at. They come only once, so they wait on this device, also
/// while he is signed out.
class UnreadWhispers
{
public:
    /// Those that have waited since he was last here. Whoever takes them adds them again.
    std::vector<ChatboxPrivateMessage> Take();
    void Add(const ChatboxPrivateMessage &whisper);
    void Forget(const std::string &sender);

private:
    static std::string File();
    void Save() const;

    std::vector<ChatboxPrivateMessage> whispers;
};
