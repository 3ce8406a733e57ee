#pragma once

#include "server/ServerCore.h"

/// Saves the game world soon after each important change, and notifies the connected players when saving
/// fails.
class AutoSave
{
public:
    explicit AutoSave(ServerCore &server);

private:
    void Notify(const Player &player);
    Routine<> NotifySoon(const Player &player);

    ServerCore &server;
    Subscriptions subscriptions;
    Routines routines;
};
