#pragma once

#include <vector>

#include "base/Event.h"
#include "engine/Routine.h"

/// Says when the player may sign in: the game data of the active deployment is there, and he has not come
/// out of the game just now.
class LoginLock
{
public:
    Event<> OnChanged;

    LoginLock();

    bool IsOpen() const { return hasData && !justLeftGame; }

private:
    Routine<> WaitAfterGame();
    void Set(bool &condition, bool value);

    bool hasData;
    bool justLeftGame = false;
    Subscription downloads;
    Subscription deployments;
    Routines routines;
};
