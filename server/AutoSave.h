#pragma once

#include "server/ServerCore.h"

/// Lets the world be saved as soon as something has happened that a crash must not undo, and tells all who
/// play when it cannot be.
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
