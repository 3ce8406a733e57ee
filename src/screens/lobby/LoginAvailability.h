#pragma once

#include <vector>

#include "base/Event.h"
#include "engine/Routine.h"

/// Says when the player may sign in: the game data of the active deployment is there, its game server's key
/// is known, and he has not come out of the game just now.
class LoginAvailability
{
public:
    Event<> OnChanged;

    LoginAvailability();

    bool IsOpen() const { return hasData && !justLeftGame && !LacksServerKey(); }
    /// Then nobody ever gets in: whoever runs the servers has to build the game with their key.
    static bool LacksServerKey();

private:
    Routine<> WaitAfterGame();
    void Set(bool &condition, bool value);

    bool hasData;
    bool justLeftGame = false;
    Subscription downloads;
    Subscription deployments;
    Routines routines;
};
