#pragma once

#include "messages/AccountMessages.h"
#include "server/GameServer.h"
#include "server/WebApi.h"

/// Signs players in: checks the client's version, its game data and its ticket, and sends the
/// `LoginDataMessage`.
class SignIn
{
public:
    /// Raised before the player's `LoginDataMessage` is created.
    Event<Player &> OnEntering;
    /// Raised before the `LoginDataMessage` is sent, so that subscribers can add to it.
    Event<Player &, LoginDataMessage &> OnSigningIn;
    /// Raised after the `LoginDataMessage` was sent. The offline progress is already calculated.
    Event<Player &> OnSignedIn;

    /// Called before a player is signed in. Returns true if the player must enter a code first. `PhoneCodes`,
    /// which sets this function, then calls `Enter` once the code is right.
    std::function<bool(GameServer::Session &, Player &)> RequestPhoneCode = [](auto &, auto &) {
        return false;
    };

    SignIn(Players &players, GameServer &gameServer, const WebApi &api);
    ~SignIn();

    /// Signs the player in without any checks. Ends the player's older session.
    void Enter(GameServer::Session &session, Player &player);

private:
    void Check(GameServer::Session &session, const SessionTicketMessage &message);
    /// Disconnects a player's older session after a sign-in on another device.
    void DisconnectOlderSession(GameServer::Session &older);
    static void SaveDevice(const GameServer::Session &session);
    Routine<> SaveTimesRegularly();
    void SaveTimes();
    void OnResumedFromSleep(double seconds);

    Players &players;
    GameServer &gameServer;
    const WebApi &api;
    Subscription signOuts;
    Subscription ticketsRevoked;
    Subscription sleeps;
    Routines routines;
};
