#pragma once

#include <memory>

#include "data/skilling/JobTask.h"
#include "messages/ClanEventMessages.h"
#include "state/SceneSingleton.h"
#include "state/combat/CombatSessionStatsTracker.h"

struct ClanBossInfo;

/// One of those who fight, with what he has dealt and taken as far as it is known here.
struct ClanBossFighter {
    std::string Username;
    int CurrentHealth = 0;
    int MaxHealth = 0;
    int DamageDealt = 0;
    int DamageTaken = 0;
    bool IsDead = false; ///< until the others have killed the boss
};

/// What the boss has brought in one fight.
struct ClanBossWinnings {
    int Kills = 0;
    OrderedMap<std::string, OrderedMap<int, int>> Players; ///< item amounts of each
    std::vector<ClanBossLoot> MostRecent;                  ///< of the last kill
};

/// The player's fight against a boss of his clan, beside its other members. The server strikes and decides;
/// this keeps the player's copy in step with it, also while nobody looks.
class ClanBossFightManager : public SceneSingleton<ClanBossFightManager>
{
public:
    using Id = std::uint8_t; ///< by which the messages name a fighter

    static inline Event<> OnStart;
    static inline Event<> OnEnd;
    static inline Event<> OnFightersChanged;
    /// Somebody's health or damage.
    static inline Event<> OnProgress;
    /// All have struck, with so much damage together.
    static inline Event<int> OnPartyAttack;
    static inline Event<const ClanBossEnemyAttackedPlayersMessage &> OnEnemyAttack;
    /// Also when the player does not fight any more.
    static inline Event<> OnLootWon;

    /// Of the running fight, or of the last one.
    std::shared_ptr<CombatSessionStatsTracker> Statistics = std::make_shared<CombatSessionStatsTracker>();
    /// Between two attacks of all who fight.
    int SharedPlayerAttackSpeedMs = 0;
    /// The player has the fight in front of him, and sees what he learns. Whoever shows it says so.
    bool IsInView = false;

    ClanBossFightManager();

    bool IsActive() const { return boss; }

    /// Null without a fight.
    const ClanBossInfo *Boss() const { return boss; }
    /// The boss as a monster. It stays there after the fight, for whoever still shows it.
    const JobTask &Task() const { return task; }
    const OrderedMap<Id, ClanBossFighter> &Fighters() const { return fighters; }
    int EnemyHealth() const { return enemyHealth; }
    /// Since all have struck.
    double SharedPlayerAttackTimer() const;
    DateTime RunStartTime() const { return runStartTime; }
    /// Only when the others had begun before him.
    std::optional<DateTime> RunStartTimeBeforeUs() const { return runStartTimeBeforeUs; }
    bool LocalPlayerIsDead() const;
    /// The fight has gone on after a kill, and there is loot to look at.
    bool HasKilled() const { return hasKilled; }

    const ClanBossWinnings &Winnings() const { return winnings; }
    /// The last boss that brought any, also in a fight before this one; null before the first.
    const ClanBossInfo *BossOfWinnings() const { return bossOfWinnings; }

    /// Books what the boss has brought.
    void Win(const ClanBossDefeatedMessage &message);
    /// The fight ends with the server's answer.
    void Leave() const;

private:
    /// False, and no change, for an unknown boss. Nobody hears of it yet.
    bool Begin(ClanEventBossType type, const std::vector<NetworkClanBossFightPlayer> &players,
               int attackSpeedMs);
    void StartFight(const StartClanBossFightMessage &message);
    void Join(const JoinClanBossFightMidRunMessage &message);
    void EndFight();
    void AddFighter(const NetworkClanBossFightPlayer &player);

    void OnPlayersAttackedEnemy(const ClanBossPlayersAttackedEnemyMessage &message);
    /// With the clan's upgrade another boss comes after each.
    bool MeetNextBoss();
    void Learn(int damage) const;
    void OnEnemyAttackedPlayers(const ClanBossEnemyAttackedPlayersMessage &message);
    void Hit(ClanBossFighter &fighter, const DamageTakenAndCurrentHealth &hit);
    void OnPlayerLeftParty(const LeaveClanBossFightMessage &message);
    static void NotifyOfPastWin(const ClanBossDefeatedMessage &message);
    void ApplyKill(const std::vector<ClanBossLoot> &loot);

    const ClanBossInfo *boss = nullptr;
    JobTask task; ///< the timers and the banner keep its address
    OrderedMap<Id, ClanBossFighter> fighters;
    int enemyHealth = 0;
    double attackedAt = 0; ///< by the frame clock
    DateTime runStartTime;
    std::optional<DateTime> runStartTimeBeforeUs;
    bool hasKilled = false;
    int killsToBeTold = 0; ///< after which the next boss has come already
    ClanBossWinnings winnings;
    const ClanBossInfo *bossOfWinnings = nullptr;
};
