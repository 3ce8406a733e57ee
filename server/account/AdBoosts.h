#pragma once

#include <map>

#include "base/Subscriptions.h"
#include "engine/RoutineSlot.h"
#include "server/account/SignIn.h"
#include "server/console/Console.h"

/// Grants experience boosts, pauses them, and lets them run out while their players are signed in.
class AdBoosts
{
public:
    /// To be made before whatever makes up for time away, which must find the boost stopped.
    AdBoosts(GameServer &gameServer, SignIn &signIn, Console &console);
    ~AdBoosts();

private:
    void Claim(GameServer::Session &session);
    void TogglePause(GameServer::Session &session);
    std::string GrantFromConsole(std::istream &words);
    std::string LetRest(std::istream &words);
    void Grant(Player &player, int seconds, bool isClaimed);
    void Describe(Player &player, LoginDataMessage &snapshot);

    void Run(Player &player);
    void Stop(Player &player);
    Routine<> RunOut(Player &player);

    GameServer &gameServer;
    Console &console;
    std::map<Player *, RoutineSlot> running;
    std::map<const Player *, DateTime> restsUntil; ///< a paused one, for whoever wants to see that
    Subscriptions subscriptions;
};
