#pragma once

#include "base/Event.h"
#include "data/Enums.h"
#include "state/SceneSingleton.h"

struct JobTask;
struct LoginDataMessage;
struct UseBossKeyMessage;

/// The boss key that the player used last. It gives access to that boss until the fight begins or the player
/// uses another key.
class BossKeyManager : public SceneSingleton<BossKeyManager>
{
public:
    /// Raised when the server has accepted the key. The player can now fight the boss.
    static inline Event<const JobTask &> OnBossUnlocked;

    BossKeyManager();

    /// 0 if the player has never used a key, -1 once the fight for the last key has begun.
    int PreviouslyUsedKeyItemId = 0;
    /// The weakness of the boss Kronos, which the server rolls each time its key is used.
    AttackStyle KronosAttackStyleWeakness = AttackStyle::None;

    static bool ItemIsBossKey(int itemId);
    /// The boss that the player can fight without using another key, or `nullptr`.
    static const JobTask *FindUnlockedBoss();
    /// Whether the player has to use a key before fighting this boss.
    bool IsLocked(const JobTask &boss) const;
    /// Asks the player to confirm using the boss's key. Shows an error if the player has no key. Warns if
    /// access to another boss would be lost.
    static void ConfirmKeyUse(const JobTask &boss);
    /// Sends the request to use the boss's key and shows the loading popup until the server responds.
    void RequestKeyUse(const JobTask &boss);
    /// Ends the access to the boss because its fight has begun. The next fight needs another key.
    void LockBoss(const JobTask &boss);

    /// Applies the last used key and Kronos's weakness from the login data. Values missing there stay
    /// unchanged.
    void Setup(const LoginDataMessage &snapshot);

private:
    void OnUsedBossKey(const UseBossKeyMessage &message);

    /// The boss whose key the player has asked to use, or `nullptr`. Messages about other keys are ignored,
    /// such as the one for a group leader's key.
    const JobTask *requestedBoss = nullptr;
};
