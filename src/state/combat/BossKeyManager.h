#pragma once

#include "base/Event.h"
#include "data/Enums.h"
#include "state/SceneSingleton.h"

struct JobTask;
struct LoginDataMessage;
struct UseBossKeyMessage;

/// Access to bosses that require a key. Using a key gives access to its boss until the fight begins or the
/// player uses another key.
class BossKeyManager : public SceneSingleton<BossKeyManager>
{
public:
    /// Raised when the server has accepted the key, so that the player can fight the boss.
    static inline Event<const JobTask &> OnBossUnlocked;

    BossKeyManager();

    /// The item id of the last used key, which unlocks the next boss fight. 0 or -1 if no boss is unlocked.
    int PreviouslyUsedKeyItemId = 0;
    /// The weakness of the boss Kronos. The server rolls a new one each time the player uses the key of
    /// Kronos.
    AttackStyle KronosAttackStyleWeakness = AttackStyle::None;

    static bool ItemIsBossKey(int itemId);
    /// The boss that the player can fight without using another key. `nullptr` if there is none.
    static const JobTask *FindUnlockedBoss();
    /// Whether the player has to use a key before the fight.
    bool IsLocked(const JobTask &boss) const;
    /// Asks the player to confirm the use of the boss's key. Shows an error if the player has no key. Warns
    /// if the player would lose the access to another boss.
    static void ConfirmKeyUse(const JobTask &boss);
    /// Sends the request to use the boss's key, and shows the loading popup until the server responds.
    void RequestKeyUse(const JobTask &boss);
    /// Ends the access to the boss, because the fight has begun. The next fight requires another key.
    void LockBoss(const JobTask &boss);

    /// Loads the last used key from the login data, and the current weakness of the boss Kronos, which
    /// changes with each key.
    void Setup(const LoginDataMessage &snapshot);

private:
    void OnUsedBossKey(const UseBossKeyMessage &message);

    /// The boss that the player wants to unlock with a key, until the server responds. Otherwise `nullptr`.
    const JobTask *requestedBoss = nullptr;
};
