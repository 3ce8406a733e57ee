#pragma once

#include "screens/chat/ChatButton.h"
#include "screens/raids/lobby/RaidInvitationUI.h"
#include "screens/raids/lobby/RaidMenuPage.h"
#include "screens/raids/lobby/RaidsLobby.h"
#include "ui/navigation/ContentPage.h"

/// The page with a tab for each raid. Shows the lobby instead while the player is in a raid party.
class RaidsContentPage : public ContentPage
{
    VIEW_MODEL(RaidsContentPage)
    WIDGET(menu) ///< The tabs with the raids.
    ROWS(RaidMenuPage, entryPages)
    WIDGET(viewOpenLobbies)
    CHILD(RaidInvitationUI, invitations)
    CHILD(ChatButton, chat)
    CHILD(RaidsLobby, lobby)

public:
    explicit RaidsContentPage(ViewModel *parent);

private:
    void ShowParty();
    void OnRaidTabSelected(int tab);
    void OnViewOpenLobbiesButtonPressed();
    void EnterRaidTab(RaidType type) { Panels()->SelectPanel(int(type) - 1); }

    /// The tab that is selected after the player has left the lobby. `None` keeps the current tab.
    RaidType raidPageToEnterWhenLeavingLobby = {};
    Subscriptions whileHidden;
};
