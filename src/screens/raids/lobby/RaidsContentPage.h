#pragma once

#include "screens/chat/ChatButton.h"
#include "screens/raids/lobby/RaidInvitationUI.h"
#include "screens/raids/lobby/RaidMenuPage.h"
#include "screens/raids/lobby/RaidsLobby.h"
#include "ui/navigation/ContentPage.h"

/// The raids, each with a tab, or in their place the lobby of the player's party.
class RaidsContentPage : public ContentPage
{
    SCREEN(RaidsContentPage)
    WIDGET(menu) ///< the raids
    ROWS(RaidMenuPage, entryPages)
    WIDGET(viewOpenLobbies)
    CHILD(RaidInvitationUI, invitations)
    CHILD(ChatButton, chat, ChannelId::raid)
    CHILD(RaidsLobby, lobby)

public:
    explicit RaidsContentPage(Screen *parent);

private:
    void ShowParty();
    void OnRaidTabSelected(int tab);
    void OnViewOpenLobbiesButtonPressed();
    void EnterRaidTab(RaidType type) { Panels()->SelectPanel(int(type) - 1); }

    RaidType raidPageToEnterWhenLeavingLobby = {}; ///< `None` for that of the lobby
    Subscriptions whileHidden;
};
