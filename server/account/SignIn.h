#pragma once

#include "messages/AccountMessages.h"
#include "server/GameServer.h"
#include "server/WebApi.h"

/// Lets players in: checks their build, their game data and their ticket, and sends them their snapshot.
class SignIn
{
public:
    /// The player, of whom the snapshot is taken next.
    Event<Player &> OnEntering;
    /// The player and his snapshot, which may still be added to.
    Event<Player &, LoginDataMessage &> OnSigningIn;
    /// His time away is made up for, and he has been sent the snapshot.
    Event<Player &> OnSignedIn;

    /// For whoever has a question to a player before he may enter. Answers whether it was asked.
    std::function<bool(GameServer::Session &, Player &)> AskFirst = [](auto &, auto &) { return false; };

    SignIn(Players &players, GameServer &gameServer, const WebApi &api);
    ~SignIn();

    /// Lets him in unchecked, in place of his older session.
    void Enter(GameServer::Session &session, Player &player);

private:
    void Check(GameServer::Session &session, const SessionTicketMessage &message);
    /// Somebody else has signed in.
    void SendAway(GameServer::Session &older);
    static void NoteDevice(const GameServer::Session &session);
    Routine<> NoteWhoIsHere();
    void NoteTime();
    void OnResumedFromSleep(double seconds);

    Players &players;
    GameServer &gameServer;
    const WebApi &api;
    Subscription signOuts;
    Subscription lostTickets;
    Subscription sleeps;
    Routines routines;
};
