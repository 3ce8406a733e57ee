#pragma once

#include <memory>

#include "engine/SingleRoutine.h"
#include "messages/MessageNames.h"
#include "server/account/OfflineCatchUp.h"
#include "server/combat/Fight.h"

/// Runs the fights of single players and groups hit by hit, and notifies the clients. Also calculates how a
/// fight continued while its player was offline.
class Fights
{
public:
    /// Raised for each player in the fight, with that player's share of the damage and the loot. The client
    /// has already been notified, or gets the result at the next sign-in.
    Event<Player &, const JobTask &, const PlayerHit &> OnKill;
    Event<Player &> OnStyleChanged;
    /// Raised when a player has left a group fight that the others continue.
    Event<Player &> OnLeftGroup;

    double Speed = 1; ///< for tests; 2 halves all waiting times

    Fights(GameServer &gameServer, SignIn &signIn, OfflineCatchUp &offlineCatchUp, Random &random);

    /// Starts a fight of one player, or sends an error.
    void Start(GameServer::Session &session, const StartCombatMessage &request);
    /// Returns whether the player can return to a fight against this monster after interrupting it for a
    /// quest. Boss fights and fights that cost a key cannot be resumed.
    static bool CanResume(const Player &player, int taskId);
    /// Resumes a fight that was interrupted for a quest, and notifies the client. Also works while the
    /// player's offline progress is calculated.
    void ResumePrevious(Player &player, int taskId);
    /// Starts a group fight. The first player is the leader.
    void Begin(const std::vector<Player *> &group, const JobTask &monster);
    /// Ends the player's fight without notifying the client. The others in the group continue. The player can
    /// still collect the loot.
    void End(Player &player);
    /// For subscribers of `OnKill`: sets the next monster in the fight of a single player. The client is not
    /// notified.
    void SetNextMonster(Player &player, const JobTask &monster);

    bool IsInGroup(const Player &player) const;
    /// Returns all players in the same fight, in the order of their indexes. Empty if the player is not in a
    /// fight.
    std::vector<Player *> FindFightersWith(const Player &player) const;
    /// Returns whether a kill by the player's group counts for the player's clan. Returns true for only one
    /// member of each clan, so that the clan does not count the kill twice.
    bool CountsForClan(const Player &player) const;

private:
    /// A running fight. `Simulation` calculates the attacks.
    struct RunningFight {
        std::optional<Fight> Simulation;
        bool IsGroup = false;
        bool HasNewMonster = false; ///< `SetNextMonster` was called, so the simulation must start again
        bool IsLastFight = false;   ///< no boss fight follows: the leader has ended the series, or has left
        /// The player whose key unlocked the boss, even if that player has left. `nullptr` once the fight is
        /// decided, because the key cannot be returned any more.
        Player *KeyOwner = nullptr;
        /// Whether `KeyOwner` has begun a fight with another key, to which `Player::UsedBossKey` now refers.
        bool OwnerHasNewKey = false;
        bool IsKeySaved = false; ///< a clan upgrade has kept the key in the inventory
        bool IsWon = false;
        std::string LastDeadPlayer; ///< name of the player who died last
        /// What the group's clients know about each player.
        std::map<const Player *, CombatTeamPlayer> KnownStats;
        /// Loot of players who lost their connection while dead. They get it if the others kill the boss.
        std::vector<std::pair<Player *, ItemChange>> LootOfDeadPlayers;
        SingleRoutine Attacks;

        std::vector<Player *> Players() const;
        Player &Leader() const { return *Simulation->Fighters().front().Player; }
        std::uint8_t IndexOf(const Player &player) const;
    };

    void Begin(Player &player, const JobTask &monster);
    void AddFighterHandlers();
    void AddGroupHandlers();
    void AddLootHandlers();
    void AddOfflineProgress(Player &player, double seconds, LoginDataMessage &snapshot);

    void Run(const std::vector<Player *> &fighters, bool isGroup);
    void SetUpFight(RunningFight &fight, const std::vector<Player *> &fighters);
    Routine<> RunAttacks(RunningFight &fight);
    void UpdateFighters(RunningFight &fight);
    void Finish(RunningFight &fight);
    /// Makes a death final: the player loses the loot and the key. Called once the client knows about the
    /// death, or when the player starts another fight.
    void ConfirmDeath(Player &player);
    /// Ends the player's fight. Loot that the client does not collect immediately is lost.
    void EndWithoutLoot(Player &player);
    /// Removes the player from a fight that is not over, and decides whether the player keeps the loot and
    /// the boss key. After a lost connection, `Player::Fight` is kept until the next sign-in, when the fight
    /// is resumed or its loot is collected.
    void RemoveFromFight(Player &player, bool isDisconnected);
    /// Uses up the boss key. Call this once the fight is won or lost.
    static void SpendKey(RunningFight &fight);
    /// Call this if a boss fight ends undecided. Returns the boss key to the player who has used it, or
    /// leaves the boss unlocked.
    void ReturnKey(RunningFight &fight);
    void EndAfterThisFight(RunningFight &fight);
    /// Returns `nullptr` if the player is not in a fight.
    RunningFight *Find(const Player &player) const;

    void Notify(RunningFight &fight, const PlayerHit &hit);
    void NotifyOfEffects(const RunningFight &fight, const PlayerHit &hit);
    void Notify(RunningFight &fight, const EnemyAttack &attack);
    void NotifyOfKill(const RunningFight &fight, const PlayerHit &hit);
    void NotifyOfChanges(RunningFight &fight);
    void Protect(RunningFight &fight, Fight::Fighter &fighter, AttackType type);
    void Eat(RunningFight &fight, Fight::Fighter &fighter, const Item &food);
    bool HasAnotherFight(const RunningFight &fight) const;
    void UseKeyForNextFight(RunningFight &fight);
    void NotifyAll(const RunningFight &fight, const AnyMessage auto &message, const Player *except = nullptr)
    {
        for (const auto *player : fight.Players())
            if (player != except)
                gameServer.Notify(*player, message);
    }

    GameServer &gameServer;
    Random &random;
    std::map<const Player *, std::shared_ptr<RunningFight>> running;
    /// Players who have died in a fight, but whose clients may not know it yet. If the connection of such a
    /// player turns out to be lost, the death does not count.
    std::set<const Player *> unconfirmedDeaths;
    /// Start times of fights that began while the player was offline.
    std::map<const Player *, DateTime> offlineStartTimes;
    Subscriptions subscriptions;
};
