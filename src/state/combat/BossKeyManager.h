#pragma once

#include "base/Event.h"
#include "data/Enums.h"
#include "state/SceneSingleton.h"

struct JobTask;
struct LoginDataMessage;
struct UseBossKeyMessage;

/// The key that the player has spent on a boss whom he has not fought yet: that door opens without another,
/// until he opens the next.
class BossKeyManager : public SceneSingleton<BossKeyManager>
{
public:
    /// The server has taken the key, or saved it: the boss can be fought.
    static inline Event<const JobTask &> OnDoorOpened;

    BossKeyManager();

    /// 0 before the first key, -1 once its fight has begun.
    int PreviouslyUsedKeyItemId = 0;
    /// What the server drew, when his key was used, for the boss whose weakness changes from fight to fight.
    AttackStyle KronosAttackStyleWeakness = AttackStyle::None;

    static bool ItemIsBossKey(int itemId);
    /// The boss that the player can fight without using another key. Null if there is none.
    static const JobTask *FindOpenBoss();
    /// Whether the boss asks for a key that has not been used yet.
    bool IsLocked(const JobTask &boss) const;
    /// Uses the boss's key when the player agrees, and tells him when he has none, or which door closes then.
    static void ConfirmKeyUse(const JobTask &boss);
    /// Asks the server to take it, behind the loading popup.
    void OpenDoor(const JobTask &boss);
    /// Its fight has begun. The next one takes another key.
    void CloseDoor(const JobTask &boss);

    /// Takes what the login data tells of the two, and leaves the rest.
    void Setup(const LoginDataMessage &snapshot);

private:
    void OnUsedBossKey(const UseBossKeyMessage &message);

    /// Whose door the player has asked for. A leader's key opens it for his group without being asked.
    const JobTask *awaited = nullptr;
};
