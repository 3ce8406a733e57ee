#pragma once

#include "base/Subscriptions.h"
#include "engine/Routine.h"

/// Tests the connections to the game and chat servers whenever the player returns to the game. They may have
/// been lost while the device was asleep, which the heartbeat would notice only seconds later. Exists as long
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
