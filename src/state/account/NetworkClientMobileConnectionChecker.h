#pragma once

#include "base/Subscriptions.h"
#include "engine/Routine.h"

/// Tests both links whenever the player comes back to the game: it may have died while the device slept, and
/// the heartbeat would notice that only seconds later. It lives as long as the game.
class NetworkClientMobileConnectionChecker
{
public:
    NetworkClientMobileConnectionChecker();

private:
    static Routine<> AttemptToReachServerAsync();

    Subscriptions subscriptions;
    Routines routines;
};
