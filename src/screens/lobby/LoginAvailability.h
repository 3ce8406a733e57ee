#pragma once

#include <vector>

#include "base/Event.h"
#include "engine/Routine.h"

/// Decides whether the player may sign in. This requires that the game data is loaded, that the public key of
/// the game server is known, and that the player has not left the game within the last two seconds.
class LoginAvailability
{
public:
    Event<> OnChanged;

    LoginAvailability();

    bool IsOpen() const { return hasData && !justLeftGame && !LacksServerKey(); }
    /// Returns true if this build has no public key for the game server. Signing in is then impossible until
    /// the game is rebuilt with the key.
    static bool LacksServerKey();

private:
    Routine<> WaitAfterLeavingGame();
    void Set(bool &condition, bool value);

    bool hasData;
    bool justLeftGame = false;
    Subscription downloads;
    Subscription deployments;
    Routines routines;
};
