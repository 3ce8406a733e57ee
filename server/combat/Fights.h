#pragma once

#include <memory>

#include "engine/RoutineSlot.h"
#include "messages/MessageNames.h"
#include "server/account/OfflineCatchUp.h"
#include "server/combat/Fight.h"
#include "server/party/RewardDelivery.h"

/// Runs the fights of single players and groups blow by blow, and tells the clients. Also works out how a
/// fight went on while its player was away.
class Fights
{
public:
    /// Raised for each player in the fight, with that player's share of the damage and the loot. The client
    /// has been told already, or reads it in the next snapshot.
    Event<Player &, const JobTask &, const PlayerHit &> OnKill;
    Event<Player &> OnStyleChanged;
    /// The player has left a group's fight, and the others fight on.
    Event<Player &> OnLeftGroup;

    double Speed = 1; ///< for tests: 2 halves every wait

    Fights(GameServer &gameServer, SignIn &signIn, OfflineCatchUp &offlineCatchUp,
           RewardDelivery &rewardDelivery, Random &random);

    /// Begins a fight alone, or refuses it.
    void Start(GameServer::Session &session, const StartCombatMessage &request);
    /// Whether the player may return to that fight after a quest. A fight that costs a key does not qualify.
    static bool CanResume(const Player &player, int taskId);
    /// Returns the player to a fight after a quest, and tells the client. Also works while the player's time
    /// away is made up for.
    void ResumePrevious(Player &player, int taskId);
    /// Begins a group's fight. The leader comes first.
    void Begin(const std::vector<Player *> &group, const JobTask &monster);
    /// Ends the player's fight without telling the client. A group fights on. The player can still collect
    /// the loot.
    void End(Player &player);
    /// For handlers of `OnKill`: sends another monster into the player's own fight. The client is not told.
    void SetNextMonster(Player &player, const JobTask &monster);

    bool IsInGroup(const Player &player) const;
    /// All players in the same fight, in the order of their places. Empty if the player does not fight.
    std::vector<Player *> FindFightersWith(const Player &player) const;
    /// A group's kill counts once for each clan. Returns true for the first member of each clan in the group.
    bool CountsForClan(const Player &player) const;

private:
    /// One fight. In a group the messages name its members by their places.
    struct Battle {
        std::optional<::Fight> Fight;
        bool IsGroup = false;
        bool MonsterIsNew = false; ///< `Fight` still has the last monster
        bool IsLastRound = false;  ///< the leader has asked for it, or has left
        Player *Payer = nullptr;   ///< the owner of the key, who may have left; null once the key is spent
        bool IsWon = false;
        std::string Fallen;                              ///< the player who died last
        std::map<const Player *, CombatTeamPlayer> Seen; ///< what the group's clients know of each player
        /// Of players who lost their connection while dead. They get it if the others kill the boss.
        std::vector<std::pair<Player *, ItemChange>> LootOfTheFallen;
        RoutineSlot Blows;

        std::vector<Player *> Players() const;
        Player &Leader() const { return *Fight->Fighters().front().Player; }
        std::uint8_t IndexOf(const Player &player) const;
    };

    void Begin(Player &player, const JobTask &monster);
    void AddFightersHandlers();
    void AddGroupsHandlers();
    void AddLootersHandlers();
    void CatchUp(Player &player, double seconds, LoginDataMessage &snapshot);

    void Run(const std::vector<Player *> &fighters, bool isGroup);
    void MeetMonster(Battle &battle, const std::vector<Player *> &fighters);
    Routine<> RunBlows(Battle &battle);
    void Prepare(Battle &battle);
    void Finish(Battle &battle);
    /// The client has read of the player's death, or the player begins another fight. The loot and the key
    /// are lost.
    void CountDeath(Player &player);
    /// Ends the player's fight. Loot that the client does not collect at once is lost.
    void LeaveLootBehind(Player &player);
    /// Takes the player out of a fight that is not over, and decides about the key and the loot. After a lost
    /// connection `Player::Fight` stays until the next sign-in, which continues the fight or collects its
    /// loot.
    void StepOut(Player &player, bool isCutOff);
    /// The fight is decided.
    static void SpendKey(Battle &battle);
    /// The fight broke off. The payer gets the key back, or may enter again.
    void GiveKeyBack(Battle &battle);
    void EndRun(Battle &battle);
    /// Returns null if the player does not fight.
    Battle *Find(const Player &player) const;

    // What the clients hear
    void Notify(Battle &battle, const PlayerHit &blow);
    void TellWhatGoesWith(const Battle &battle, const PlayerHit &blow);
    void Notify(Battle &battle, const EnemyAttack &attack);
    void NotifyOfKill(const Battle &battle, const PlayerHit &blow);
    void NotifyOfChanges(Battle &battle);
    void Protect(Battle &battle, Fight::Fighter &fighter, AttackType type);
    void Eat(Battle &battle, Fight::Fighter &fighter, const Item &food);
    bool HasAnotherRound(const Battle &battle) const;
    void PayForNextRound(Battle &battle);
    void NotifyAll(const Battle &battle, const AnyMessage auto &message, const Player *except = nullptr)
    {
        for (const auto *player : battle.Players())
            if (player != except)
                gameServer.Notify(*player, message);
    }

    GameServer &gameServer;
    RewardDelivery &rewardDelivery;
    Random &random;
    std::map<const Player *, std::shared_ptr<Battle>> running;
    /// Players whose clients may not have read yet that they died. If such a player's connection turns out to
    /// be lost, the death does not count.
    std::set<const Player *> unaware;
    std::map<const Player *, DateTime> begunAway; ///< fights that began while the player was away
    Subscriptions subscriptions;
};
