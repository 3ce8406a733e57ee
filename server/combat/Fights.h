#pragma once

#include <memory>

#include "engine/RoutineSlot.h"
#include "messages/MessageNames.h"
#include "server/account/TimeAway.h"
#include "server/combat/Fight.h"
#include "server/party/Victories.h"

/// Runs the players' fights blow by blow, alone or in a group, tells their clients, and makes up for their
/// time away.
class Fights
{
public:
    /// Raised for everybody who fights there, with his own share: the damage counts for him who has struck,
    /// and the loot for its winner. His client knows of it already, or hears of it with his snapshot: it may
    /// have happened while he was away.
    Event<Player &, const JobTask &, const PlayerBlow &> OnKill;
    /// He trains something else from now on.
    Event<Player &> OnStyleChanged;
    /// He is out of his group's fight, which goes on.
    Event<Player &> OnLeftGroup;

    double Speed = 1; ///< for tests: 2 halves every wait

    Fights(GameLink &link, SignIn &signIn, TimeAway &timeAway, Victories &victories, Random &random);

    /// Alone, if he may.
    void Start(GameLink::Session &session, const StartCombatMessage &request);
    /// Whether he may take up that fight again by himself: an ordinary one, which costs no key.
    static bool MayGoBackTo(const Player &player, int taskId);
    /// He goes on with a fight that he had left for something else, and hears of it. While his time away is
    /// made up for, the rest of it is spent there.
    void GoBackTo(Player &player, int taskId);
    /// Together, the leader first. All are told.
    void Begin(const std::vector<Player *> &group, const JobTask &monster);
    /// His client is not told. A group goes on without him. The loot in his bag stays his, also if he hears
    /// of the end only on his return.
    void End(Player &player);
    /// For whoever hears of a kill: the next to come is that monster, and the fight goes on. His client is
    /// not told. Not in a group.
    void Face(Player &player, const JobTask &monster);

    bool IsInGroup(const Player &player) const;
    /// In the order of their places, he among them. Nobody while he does not fight.
    std::vector<Player *> FindFightersWith(const Player &player) const;
    /// Everybody in a group hears of its kill, which counts once for each clan: only for its first member
    /// there.
    bool StandsForClan(const Player &player) const;

private:
    /// One fight. In a group the messages name its members by their places.
    struct Battle {
        std::optional<::Fight> Fight;
        bool IsGroup = false;
        bool MonsterIsNew = false;   ///< the fight with it is still to be made
        bool IsLastRound = false;    ///< as its leader has asked, or because he is gone
        Player *Payer = nullptr;     ///< with whose key they fight, also when he is gone
        bool HasSavedKey = false;    ///< he has it still, and may have used another since
        bool HasUnreadRound = false; ///< which he has paid for, and may not have heard of
        bool IsWon = false;
        std::string Fallen;                              ///< the last who died
        std::map<const Player *, CombatTeamPlayer> Seen; ///< what a group has been told of each other
        /// Of those who were cut off while they lay dead: theirs once the others kill the boss.
        std::vector<std::pair<Player *, ItemChange>> LootOfTheFallen;
        RoutineSlot Blows;

        std::vector<Player *> Players() const;
        Player &Leader() const { return *Fight->Fighters().front().Player; }
        std::uint8_t PlaceOf(const Player &player) const;
    };

    void Begin(Player &player, const JobTask &monster);
    void ServeFighters();
    void ServeGroups();
    void ServeLooters();
    void CatchUp(Player &player, double seconds, LoginDataMessage &snapshot);

    void Run(const std::vector<Player *> &fighters, bool isGroup);
    void MeetMonster(Battle &battle, const std::vector<Player *> &fighters);
    Routine<> RunBlows(Battle &battle);
    void Prepare(Battle &battle);
    void Finish(Battle &battle);
    /// He knows of it by now, or begins another fight, and what he has left behind is lost.
    void CountDeath(Player &player);
    /// Ends his fight. What is still in his bag then is lost, unless his client asks for it at once.
    void LeaveLootBehind(Player &player);
    /// He is out before the fight is over, and only here is said what becomes of his key and his loot. Who
    /// was cut off keeps his `Player::Fight` until he is back, to take it up again or to bring its loot home.
    void StepOut(Player &player, bool isCutOff);
    /// To whoever has paid for that fight. If he is here, he has the key back that he has spent.
    void OpenDoorAgain(Battle &battle);
    void EndRun(Battle &battle);
    /// Null for who does not fight.
    Battle *Find(const Player &player) const;

    // What the clients hear
    void Tell(Battle &battle, const PlayerBlow &blow);
    void TellWhatGoesWith(const Battle &battle, const PlayerBlow &blow);
    void Tell(Battle &battle, const EnemyAttack &attack);
    void TellOfKill(const Battle &battle, const PlayerBlow &blow);
    void TellOfChanges(Battle &battle);
    void Protect(Battle &battle, Fight::Fighter &fighter, AttackType type);
    void Eat(Battle &battle, Fight::Fighter &fighter, const Item &food);
    bool HasAnotherRound(const Battle &battle) const;
    void PayForNextRound(Battle &battle);
    void TellAll(const Battle &battle, const AnyMessage auto &message, const Player *except = nullptr)
    {
        for (const auto *player : battle.Players())
            if (player != except)
                link.Tell(*player, message);
    }

    GameLink &link;
    Victories &victories;
    Random &random;
    std::map<const Player *, std::shared_ptr<Battle>> running;
    /// They have been told of their death, and may not have read of it. If their line proves to be dead, they
    /// have lost no more by it than if it had been cut just before.
    std::set<const Player *> unaware;
    std::map<const Player *, DateTime> begunAway; ///< until his time away is made up for
    Subscriptions subscriptions;
};
