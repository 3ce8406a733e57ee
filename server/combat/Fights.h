#pragma once

#include "engine/RoutineSlot.h"
#include "messages/MessageNames.h"
#include "server/account/TimeAway.h"
#include "server/combat/Fight.h"

/// Runs the players' fights blow by blow, tells their clients, and makes up for their time away.
class Fights
{
public:
    /// His client knows of it already.
    Event<Player &, const JobTask &, const PlayerBlow &> OnKill;
    /// While he was away.
    Event<Player &, const JobTask &, const PlayerBlow &> OnKillAway;
    /// He trains something else from now on.
    Event<Player &> OnStyleChanged;

    double Speed = 1; ///< for tests: 2 halves every wait

    Fights(GameLink &link, SignIn &signIn, TimeAway &timeAway, Random &random);

    /// A fight of his own.
    void Start(GameLink::Session &session, const StartCombatMessage &request);
    /// His client is not told.
    void End(Player &player);
    bool IsFighting(const Player &player) const { return running.contains(&player); }
    /// For whoever hears of a kill: the next to come is that monster, and the fight goes on. His client is
    /// not told.
    void Face(Player &player, const JobTask &monster);

private:
    struct Running {
        std::optional<::Fight> Fight;
        bool MonsterIsNew = true; ///< the fight with it is still to be made
        bool IsLastRound = false; ///< as he has asked
        RoutineSlot Blows;
    };

    void ServeFighters();
    void ServeLooters();
    void CatchUp(Player &player, double seconds, LoginDataMessage &snapshot);
    void Run(Player &player);
    void MeetMonster(Player &player, Running &fight);
    Routine<> RunBlows(Player &player);
    void TellWhatGoesWith(const PlayerBlow &blow, Player &player);
    /// Both answer whether the fight goes on.
    bool Tell(Player &player, const Running &fight, const PlayerBlow &blow);
    bool Tell(Player &player, const Running &fight, const EnemyBlow &blow);
    bool HasAnotherRound(const Player &player, const Running &fight) const;
    Fight::Fighter *FindFighter(const Player &player);

    GameLink &link;
    Random &random;
    std::map<const Player *, Running> running;
    Subscriptions subscriptions;
};
