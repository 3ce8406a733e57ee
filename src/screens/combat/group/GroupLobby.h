#pragma once

#include "screens/party/PartyMembers.h"
#include "screens/party/PartyRecruiting.h"

/// The part of a monster's lobby that creates a group and shows its members.
class GroupLobby : public ViewModel
{
    VIEW_MODEL(GroupLobby)
    WIDGET(createGroup)
    WIDGET(group) ///< contains all of the following widgets
    WIDGET(playerCount)
    CHILD(PartyMembers, players)
    CHILD(PartyRecruiting, recruiting) ///< visible to the leader
    WIDGET(waiting)                    ///< visible to the leader while members are not ready
    WIDGET(ready) ///< visible to everyone except the leader; value 1 while the player is marked as ready

public:
    explicit GroupLobby(ViewModel *parent);

    /// Emitted when the player has created a group.
    Event<> OnCreated;

private:
    void Create();
    void Refresh();
    void ShowMembers();
};
