#pragma once

#include "base/Random.h"
#include "screens/clan/BulletinBoardOpener.h"
#include "screens/clan/ClanManagementPanel.h"
#include "screens/clan/ClanPanel.h"
#include "screens/clan/GuildQuests.h"
#include "screens/clan/GuildUpgradesUI.h"
#include "screens/clan/GuildVaultUI.h"
#include "screens/clan/NoClanPanel.h"
#include "screens/clanevents/bosses/ClanBossesView.h"
#include "screens/clanevents/events/GuildEventsView.h"
#include "ui/navigation/ContentPage.h"

/// The clan page: tabs for clan members, or a single panel for players without a clan.
///
/// To add a tab, add a `CHILD` here, an entry in `TabsOfClan` and a `ViewLayer` in the view.
class GuildPage : public ContentPage
{
    VIEW_MODEL(GuildPage)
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
    explicit GuildPage(ViewModel *parent);

    /// Shows this tab of the clan page. The management tab exists only for the leader and the deputies.
    void EnterClanPage(int tabIndex);

protected:
    void OnShown() override;

private:
    std::vector<GenericPanelManager::Tab> TabsOfClan();
    void SetupTabs();
    void ShowHeader();
    void AnnounceInvitations();
    void OnClanGone();
    Routine<> RequestStateDaily();

    BulletinBoardOpener bulletinBoardOpener{this, clan.bulletinBoard};
    std::vector<ViewModel *> shownPanels;
    Random random;
    Subscriptions subscriptions; ///< for events that are also handled while another page is open
};
