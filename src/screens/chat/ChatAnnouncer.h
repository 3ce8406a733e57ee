#pragma once

#include <map>
#include <memory>

#include "base/Subscriptions.h"

/// Opens the chat window when the link is ready for the player and closes it with the link, and tells him
/// who whispers meanwhile. Part of the game scene.
class ChatAnnouncer
{
public:
    ChatAnnouncer();
    ~ChatAnnouncer();

private:
    void ShowWhisper(const std::string &username);

    /// The toasts that tell of somebody's whispers: one for each sender, however fast he writes.
    std::map<std::string, std::weak_ptr<void>> told;
    Subscriptions subscriptions;
};
