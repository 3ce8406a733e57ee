#pragma once

#include "screens/party/PartyRecruiting.h"
#include "screens/raids/lobby/RaidLobbyMemberlistEntry.h"
#include "ui/Rows.h"

/// Where the player's party comes together for a raid.
class RaidsLobby : public Screen
{
    SCREEN(RaidsLobby)
    WIDGET(raid) ///< its name, with a picture
    WIDGET(description)
    ROWS(RaidLobbyMemberlistEntry, members)
    CHILD(PartyRecruiting, recruiting) ///< the leader's
    WIDGET(waiting)                    ///< he cannot start yet
    WIDGET(start)
    WIDGET(ready) ///< the others'
    WIDGET(loot)
    WIDGET(leave)

public:
    explicit RaidsLobby(Screen *parent);

private:
    void FollowRecruiting();
    void Refresh();
    void ShowMembers(const RaidsLobbyManager::Party &party);
    void ShowButtons(const RaidsLobbyManager::Party &party);
};
