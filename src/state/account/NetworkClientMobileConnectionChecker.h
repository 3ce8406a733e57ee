#pragma once

#include "base/Subscriptions.h"
#include "engine/Routine.h"

/// Tests the connections to the game and chat servers when the player returns to the game. A connection can
/// be lost while the device is asleep, and the heartbeat would notice that only seconds later. Exists as long
/// as the game.
class NetworkClientMobileConnectionChecker
{
public:
    NetworkClientMobileConnectionChecker();

private:
    static Routine<> AttemptToReachServerAsync();

    Subscriptions subscriptions;
    Routines routines;
};
