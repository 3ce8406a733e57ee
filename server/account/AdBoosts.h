#pragma once

#include <map>

#include "base/Subscriptions.h"
#include "engine/SingleRoutine.h"
#include "server/account/SignIn.h"
#include "server/console/Console.h"

/// Grants and pauses experience boosts, which only run while their players are signed in.
class AdBoosts
{
public:
    /// Create this before `OfflineCatchUp`. Both subscribe to `OnSigningIn`, and a boost must be stopped
    /// before the offline progress is calculated.
    AdBoosts(GameServer &gameServer, SignIn &signIn, Console &console);
    ~AdBoosts();

private:
    void Claim(GameServer::Session &session);
    void TogglePause(GameServer::Session &session);
    std::string GrantFromConsole(std::istream &arguments);
    std::string BlockResuming(std::istream &arguments);
    void Grant(Player &player, int seconds, bool isClaimed);
    void Describe(Player &player, LoginDataMessage &snapshot);

    void Run(Player &player);
    void Stop(Player &player);
    Routine<> CountDown(Player &player);

    GameServer &gameServer;
    Console &console;
    std::map<Player *, SingleRoutine> running;
    /// The earliest time at which a paused boost can be resumed. Only set by the console.
    std::map<const Player *, DateTime> resumableFrom;
    Subscriptions subscriptions;
};
