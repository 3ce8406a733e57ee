#pragma once

#include "data/Enums.h"
#include "state/SceneSingleton.h"

struct LoginDataMessage;

/// The key that the player has spent on a boss whom he has not fought yet: that door opens without another.
class BossKeyManager : public SceneSingleton<BossKeyManager>
{
public:
    /// 0 before the first key, -1 once its fight has begun.
    int PreviouslyUsedKeyItemId = 0;
    /// What the server drew, when his key was used, for the boss whose weakness changes from fight to fight.
    AttackStyle KronosAttackStyleWeakness = AttackStyle::None;

    static bool ItemIsBossKey(int itemId);

    /// Takes what the login data tells of the two, and leaves the rest.
    void Setup(const LoginDataMessage &snapshot);
};
