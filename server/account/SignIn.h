#pragma once

#include "messages/AccountMessages.h"
#include "server/GameServer.h"
#include "server/WebApi.h"

/// Signs players in: checks the client's build, its game data and its ticket, and sends the snapshot.
class SignIn
{
public:
    /// Raised before the player's snapshot is taken.
    Event<Player &> OnEntering;
    /// Raised with the player's snapshot before it is sent, so that subscribers can add to it.
    Event<Player &, LoginDataMessage &> OnSigningIn;
    /// Raised after the snapshot was sent. The offline progress is already calculated.
    Event<Player &> OnSignedIn;

    /// Called before a player enters. Returns true if it has requested something from the client first, such
    /// as a code. It then has to call `Enter` itself later.
    std::function<bool(GameServer::Session &, Player &)> RequestBeforeEntering = [](auto &, auto &) {
        return false;
    };

    SignIn(Players &players, GameServer &gameServer, const WebApi &api);
    ~SignIn();

    /// Signs the player in without any checks. Ends the player's older session.
    void Enter(GameServer::Session &session, Player &player);

private:
    void Check(GameServer::Session &session, const SessionTicketMessage &message);
    /// Disconnects a player's older session after a sign-in elsewhere.
    void DisconnectOlderSession(GameServer::Session &older);
    static void SaveDevice(const GameServer::Session &session);
    Routine<> SaveTimesRegularly();
    void SaveTimes();
    void OnResumedFromSleep(double seconds);

    Players &players;
    GameServer &gameServer;
    const WebApi &api;
    Subscription signOuts;
    Subscription lostTickets;
    Subscription sleeps;
    Routines routines;
};
