#pragma once

#include "messages/AccountMessages.h"
#include "server/GameLink.h"

/// Lets players in: checks their build, their game data and their ticket, and sends them their snapshot.
class SignIn
{
public:
    double RequiredBuildVersion = 1;
    int ConfigVersion = 1;

    SignIn(Players &players, GameLink &link);
    ~SignIn();

private:
    void Check(GameLink::Session &session, const SessionTicketMessage &message);
    void Enter(GameLink::Session &session, Player &player);
    void Refuse(const GameLink::Session &session, ErrorType reason);
    Routine<> DisconnectSoon(GameLink::Session session);
    Routine<> NoteWhoIsHere();
    void NoteTime();

    Players &players;
    GameLink &link;
    Subscription signOuts;
    Routines routines;
};
