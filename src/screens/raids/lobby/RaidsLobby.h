#pragma once

#include "screens/party/PartyRecruiting.h"
#include "screens/raids/lobby/RaidLobbyMemberlistEntry.h"
#include "ui/Rows.h"

/// The lobby where the player's party prepares for a raid.
class RaidsLobby : public ViewModel
{
    VIEW_MODEL(RaidsLobby)
    WIDGET(raid) ///< Name and picture of the raid.
    WIDGET(description)
    ROWS(RaidLobbyMemberlistEntry, members)
    CHILD(PartyRecruiting, recruiting) ///< Visible only to the leader.
    WIDGET(waiting)                    ///< Tells the leader that not all members are ready.
    WIDGET(start)
    WIDGET(ready) ///< Visible only to members other than the leader.
    WIDGET(loot)
    WIDGET(leave)

public:
    explicit RaidsLobby(ViewModel *parent);

private:
    void SubscribeToRecruiting();
    void Refresh();
    void ShowMembers(const RaidsLobbyManager::Party &party);
    void ShowButtons(const RaidsLobbyManager::Party &party);
};
