#pragma once

#include <memory>

#include "data/skilling/JobTask.h"
#include "messages/ClanEventMessages.h"
#include "state/SceneSingleton.h"
#include "state/combat/CombatSessionStatsTracker.h"

struct ClanBossInfo;

/// A clan member who takes part in the boss fight. The totals include only the attacks that this client has
/// received.
struct ClanBossFighter {
    std::string Username;
    int CurrentHealth = 0;
    int MaxHealth = 0;
    int DamageDealt = 0;
    int DamageTaken = 0;
    bool IsDead = false; ///< Until the other players have killed the boss.
};

/// The loot of one clan boss fight, which can include several kills.
struct ClanBossFightLoot {
    int Kills = 0;
    OrderedMap<std::string, OrderedMap<int, int>> Players; ///< Item amounts by item id, for each username.
    std::vector<ClanBossLoot> MostRecent;                  ///< Loot of the last kill.
};

/// The player's fight against a clan boss, together with other clan members. The server decides every attack.
/// This class keeps the client's copy in sync, even if the fight's page is not open.
class ClanBossFightManager : public SceneSingleton<ClanBossFightManager>
{
public:
    using Id = std::uint8_t; ///< Identifies a fighter in messages.

    static inline Event<> OnStart;
    static inline Event<> OnEnd;
    static inline Event<> OnFightersChanged;
    /// Raised when a fighter's health or damage has changed.
    static inline Event<> OnProgress;
    /// Raised when all players have attacked. Passes their total damage.
    static inline Event<int> OnPartyAttack;
    static inline Event<const ClanBossEnemyAttackedPlayersMessage &> OnEnemyAttack;
    /// Raised for new loot. It can arrive after the player has left the fight.
    static inline Event<> OnLootReceived;

    /// Statistics of the current fight, or of the last one.
    std::shared_ptr<CombatSessionStatsTracker> Statistics = std::make_shared<CombatSessionStatsTracker>();
    /// Milliseconds between two attacks. All players attack at the same time.
    int SharedPlayerAttackSpeedMs = 0;
    /// Whether the fight's page is visible, so that gained experience is animated. Set by that page.
    bool IsInView = false;

    ClanBossFightManager();

    bool IsActive() const { return boss; }

    /// Returns `nullptr` without a fight.
    const ClanBossInfo *Boss() const { return boss; }
    /// The boss as a monster. Still valid after the fight, for pages that still show it.
    const JobTask &Task() const { return task; }
    const OrderedMap<Id, ClanBossFighter> &Fighters() const { return fighters; }
    int EnemyHealth() const { return enemyHealth; }
    /// Seconds since the players' last attack.
    double SharedPlayerAttackTimer() const;
    DateTime RunStartTime() const { return runStartTime; }
    /// When the fight began, if the player has joined a running fight. Otherwise `std::nullopt`.
    std::optional<DateTime> RunStartTimeBeforeUs() const { return runStartTimeBeforeUs; }
    bool LocalPlayerIsDead() const;
    /// Whether the boss was killed in this fight and the fight has continued, so that there is loot to show.
    bool HasKilled() const { return hasKilled; }

    const ClanBossFightLoot &Winnings() const { return winnings; }
    /// The boss that has dropped `Winnings`, or `nullptr` if there was none yet.
    const ClanBossInfo *BossOfFightLoot() const { return bossOfWinnings; }

    /// Applies the loot of a kill.
    void Win(const ClanBossDefeatedMessage &message);
    /// Asks the server to remove the player from the fight. The fight ends when the server responds.
    void Leave() const;

private:
    /// Prepares the fight without raising events. Returns false and changes nothing if the boss is unknown.
    bool Begin(ClanEventBossType type, const std::vector<NetworkClanBossFightPlayer> &players,
               int attackSpeedMs);
    void StartFight(const StartClanBossFightMessage &message);
    void Join(const JoinClanBossFightMidRunMessage &message);
    void EndFight();
    void AddFighter(const NetworkClanBossFightPlayer &player);

    void OnPlayersAttackedEnemy(const ClanBossPlayersAttackedEnemyMessage &message);
    /// Continues with the next boss if the clan has the upgrade for that. Otherwise returns false.
    bool StartNextBoss();
    void GainExperience(int damage) const;
    void OnEnemyAttackedPlayers(const ClanBossEnemyAttackedPlayersMessage &message);
    void Hit(ClanBossFighter &fighter, const DamageTakenAndCurrentHealth &hit);
    void OnPlayerLeftParty(const LeaveClanBossFightMessage &message);
    static void ShowMissedLoot(const ClanBossDefeatedMessage &message);
    void ApplyKill(const std::vector<ClanBossLoot> &loot);

    const ClanBossInfo *boss = nullptr;
    JobTask task; ///< The combat timers and the interface store its address.
    OrderedMap<Id, ClanBossFighter> fighters;
    int enemyHealth = 0;
    double lastAttackTime = 0; ///< In seconds of the frame clock.
    DateTime runStartTime;
    std::optional<DateTime> runStartTimeBeforeUs;
    bool hasKilled = false;
    int killsWithoutLoot = 0; ///< Kills whose loot has not arrived yet. The next boss has already appeared.
    ClanBossFightLoot winnings;
    const ClanBossInfo *bossOfWinnings = nullptr;
};
