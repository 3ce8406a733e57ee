#pragma once

#include "base/Random.h"
#include "screens/clan/BulletinBoard.h"
#include "screens/clan/ClanManagementPanel.h"
#include "screens/clan/ClanPanel.h"
#include "screens/clan/GuildQuests.h"
#include "screens/clan/GuildUpgradesUI.h"
#include "screens/clan/GuildVaultUI.h"
#include "screens/clan/NoClanPanel.h"
#include "screens/clanevents/bosses/ClanBossesView.h"
#include "screens/clanevents/events/GuildEventsView.h"
#include "ui/navigation/ContentPage.h"

/// The clan's page: a strip of tabs for a member, and one view for a player who has no clan.
///
/// A tab is a `CHILD` here, a line in `TabsOfClan`, and one in the view.
class GuildPage : public ContentPage
{
    SCREEN(GuildPage)
    WIDGET(clanName)
    WIDGET(memberCount)
    WIDGET(credits)
    CHILD(NoClanPanel, noClan)
    CHILD(ClanPanel, clan)
    CHILD(GuildVaultUI, vault)
    CHILD(GuildQuests, quests)
    CHILD(GuildUpgradesUI, upgrades)
    CHILD(GuildEventsView, events)
    CHILD(ClanBossesView, bosses)
    CHILD(ClanManagementPanel, management)

public:
    explicit GuildPage(Screen *parent);

    /// Selects one of the clan's tabs. The last one comes and goes with the player's rank.
    void EnterClanPage(int tabIndex);

protected:
    void OnShown() override;

private:
    std::vector<GenericPanelManager::Tab> TabsOfClan();
    void SetupTabs();
    void ShowHeader();
    void AnnounceInvitations();
    void OnClanGone();
    Routine<> AskForStateEachDay();

    BulletinBoard bulletinBoard{this, clan.bulletinBoard};
    std::vector<Screen *> shownPanels;
    Random random;
    Subscriptions always; ///< also while another page is open
};
