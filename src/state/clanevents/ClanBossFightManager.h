#pragma once

#include <memory>

#include "data/skilling/JobTask.h"
#include "messages/ClanEventMessages.h"
#include "state/SceneSingleton.h"
#include "state/combat/CombatSessionStatsTracker.h"

struct ClanBossInfo;

/// A clan member in the boss fight. The totals include only the attacks that this client has received.
struct ClanBossFighter {
    std::string Username;
    int CurrentHealth = 0;
    int MaxHealth = 0;
    int DamageDealt = 0;
    int DamageTaken = 0;
    bool IsDead = false; ///< A dead player revives when the others have killed the boss.
};

/// The loot of one clan boss fight. A fight can continue after the boss was killed.
struct ClanBossFightLoot {
    int Kills = 0;
    /// For each username, the amount of each item id.
    OrderedMap<std::string, OrderedMap<int, int>> ItemsByUsername;
    std::vector<ClanBossLoot> MostRecent; ///< Loot of the last kill only.
};

/// The player's fight against a clan boss, together with other clan members. The server decides every attack.
/// This class applies its messages, also while the fight's page is closed.
class ClanBossFightManager : public SceneSingleton<ClanBossFightManager>
{
public:
    using FighterId = std::uint8_t;

    static inline Event<> OnStart;
    static inline Event<> OnEnd;
    static inline Event<> OnFightersChanged;
    /// Raised when a fighter's health or damage has changed.
    static inline Event<> OnProgress;
    /// Raised when all players have attacked the boss. Passes the sum of their damage.
    static inline Event<int> OnPartyAttack;
    static inline Event<const ClanBossEnemyAttackedPlayersMessage &> OnEnemyAttack;
    /// Raised when new loot has arrived. That can happen after the player has left the fight.
    static inline Event<> OnLootReceived;

    /// Statistics of the current fight, or of the last one if none is running.
    std::shared_ptr<CombatSessionStatsTracker> Statistics = std::make_shared<CombatSessionStatsTracker>();
    /// Milliseconds between two attacks of the players, who all attack at the same time.
    int SharedPlayerAttackSpeedMs = 0;
    /// Set by the fight's page while it is visible. Gained experience is animated only then.
    bool IsPageVisible = false;

    ClanBossFightManager();

    bool IsActive() const { return boss; }

    /// Returns `nullptr` if no fight is running.
    const ClanBossInfo *Boss() const { return boss; }
    /// The boss's combat stats. Stays valid after the fight, because pages may still show them.
    const JobTask &Task() const { return task; }
    const OrderedMap<FighterId, ClanBossFighter> &Fighters() const { return fighters; }
    int EnemyHealth() const { return enemyHealth; }
    /// Seconds since the players' last attack.
    double SharedPlayerAttackTimer() const;
    DateTime RunStartTime() const { return runStartTime; }
    /// When the fight began, if the player joined it later. Otherwise `std::nullopt`.
    std::optional<DateTime> GroupStartTime() const { return groupStartTime; }
    bool LocalPlayerIsDead() const;
    /// Whether the players have killed a boss and now fight the next one. Then there is loot to show.
    bool HasKilledBoss() const { return hasKilled; }

    const ClanBossFightLoot &FightLoot() const { return fightLoot; }
    /// The boss that dropped the loot in `FightLoot`. `nullptr` if there is no loot yet.
    const ClanBossInfo *BossOfFightLoot() const { return bossOfFightLoot; }

    /// Adds the loot of a killed boss to the inventory and to `FightLoot`.
    void ApplyLoot(const ClanBossDefeatedMessage &message);
    /// Asks the server to remove the player from the fight. The fight continues here until the server
    /// responds.
    void Leave() const;

private:
    /// Sets up the fight without raising events. If the boss is unknown, changes nothing and returns false.
    bool SetUpFight(ClanEventBossType type, const std::vector<NetworkClanBossFightPlayer> &players,
                    int attackSpeedMs);
    void StartFight(const StartClanBossFightMessage &message);
    void Join(const JoinClanBossFightMidRunMessage &message);
    void EndFight();
    void AddFighter(const NetworkClanBossFightPlayer &player);

    void OnPlayersAttackedEnemy(const ClanBossPlayersAttackedEnemyMessage &message);
    /// Restores the boss to full health if the clan has the upgrade to continue after a kill. Otherwise
    /// returns false.
    bool StartNextBoss();
    void GainExperience(int damage) const;
    void OnEnemyAttackedPlayers(const ClanBossEnemyAttackedPlayersMessage &message);
    void ApplyHit(ClanBossFighter &fighter, const DamageTakenAndCurrentHealth &hit);
    void OnPlayerLeftParty(const LeaveClanBossFightMessage &message);
    void ApplyKill(const std::vector<ClanBossLoot> &loot);

    const ClanBossInfo *boss = nullptr;
    JobTask task; ///< Its address identifies this fight in the combat timers.
    OrderedMap<FighterId, ClanBossFighter> fighters;
    int enemyHealth = 0;
    double lastAttackTime = 0; ///< In seconds of the frame clock.
    DateTime runStartTime;
    std::optional<DateTime> groupStartTime;
    bool hasKilled = false;
    int killsWithoutLoot = 0; ///< Bosses that were killed but whose loot has not arrived yet.
    ClanBossFightLoot fightLoot;
    const ClanBossInfo *bossOfFightLoot = nullptr;
};
