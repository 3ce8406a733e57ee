#pragma once

#include "screens/party/PartyMembers.h"
#include "screens/party/PartyRecruiting.h"

/// The part of a monster's lobby that makes a group of the player, and shows who is in it.
class GroupLobby : public Screen
{
    SCREEN(GroupLobby)
    WIDGET(createTeam)
    WIDGET(group) ///< all that follows
    WIDGET(playerCount)
    CHILD(PartyMembers, players)
    CHILD(PartyRecruiting, recruiting) ///< the leader's
    WIDGET(waiting)                    ///< he cannot start yet
    WIDGET(ready)                      ///< the others'; its value is 1 when it takes the mark back

public:
    explicit GroupLobby(Screen *parent);

    /// The player has made a group of his lobby.
    Event<> OnCreated;

private:
    void Create();
    void Refresh();
    void ShowMembers();
};
