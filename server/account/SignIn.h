#pragma once

#include "messages/AccountMessages.h"
#include "server/GameLink.h"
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
    std::function<bool(GameLink::Session &, Player &)> AskFirst = [](auto &, auto &) { return false; };

    SignIn(Players &players, GameLink &link, const WebApi &api);
    ~SignIn();

    /// Lets him in unchecked, in place of his older session.
    void Enter(GameLink::Session &session, Player &player);

private:
    void Check(GameLink::Session &session, const SessionTicketMessage &message);
    /// Somebody else has signed in.
    void SendAway(GameLink::Session &older);
    static void NoteDevice(const GameLink::Session &session);
    Routine<> NoteWhoIsHere();
    void NoteTime();
    void OnSlept(double seconds);

    Players &players;
    GameLink &link;
    const WebApi &api;
    Subscription signOuts;
    Subscription lostTickets;
    Subscription sleeps;
    Routines routines;
};
