/*
 * Connects the three tabs of the clan cup with the drop-down lists that choose an objective.
 * Selecting a tab leads to `OnTabPressed`, which loads the page and adapts the lists; choosing an
 * entry leads to `OnDropdownCategorySelected`, which updates the active page. Each page remembers
 * its own objective, so the lists are set again when the tab changes.
 */
#include "screens/clanevents/cup/ClanCupPopup.h"

#include "screens/clanevents/cup/ClanCupInfoPopup.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
// The values are panel indices, so they must keep the order of the list given to
// `SetupRuntimeContent`.
enum Tab { YourStandings, TopClans, PastWinners };
}

ClanCupPopup::ClanCupPopup()
{
    panels.SetupRuntimeContent({{"clan_standings", &localStandingsPage},
                                {"top_clans", &topClansPage},
                                {"past_winners", &pastWinnersPage}},
                               false);
    subscriptions.Subscribe(panels.OnTabSelected, [this](int tab) { OnTabPressed(tab); });
    // If the standings can't be loaded, the popup moves on to a tab that needs no clan.
    subscriptions.Subscribe(localStandingsPage.OnFailed, [this] { panels.SelectPanel(TopClans); });
    subscriptions.Subscribe(GuildManager::OnGuildJoinedOrLeft, [this] { OnClanChanged(); });
    WhileActive(info.OnClick, [] { Popups::Open<ClanCupInfoPopup>(); });
    for (const auto type : ObjectiveTypes)
        subscriptions.Subscribe(dropdowns.Add(type).OnCategorySelected,
                                std::bind_front(&ClanCupPopup::OnDropdownCategorySelected, this));
}

void ClanCupPopup::Setup()
{
    Show();
    isOpening = true;
    // Without a clan the top clans are opened. Otherwise the last tab is kept, and `max` turns a
    // negative index such as -1 into 0, the first tab.
    panels.SelectPanel(
        GuildManager::FindOurGuild() ? std::max<int>(YourStandings, panels.GetIndexOfActiveTab()) : TopClans);
    isOpening = false;
}

void ClanCupPopup::ResetState()
{
    localStandingsPage.ResetState();
    topClansPage.ResetState();
}

/// Removes the standings of the previous clan.
void ClanCupPopup::OnClanChanged()
{
    localStandingsPage.ResetState();
    // If another tab is open, the cleared page is loaded when its own tab is selected next.
    if (localStandingsPage.IsActive())
        panels.SelectPanel(GuildManager::FindOurGuild() ? YourStandings : TopClans);
}

void ClanCupPopup::OnTabPressed(int tab)
{
    categoryNavigation.SetVisible(tab != YourStandings);
    // Must come before the selection below, because hiding the total points can move a list's
    // selection to another entry.
    for (auto &dropdown : dropdowns)
        dropdown.ShowTotalPointsDropdownItem(tab == PastWinners);
    if (tab == YourStandings)
        return OnYourStandingsButtonPressed();
    if (tab == TopClans) {
        topClansPage.Load();
        SetSelectedDropdownBasedOnCategory(topClansPage.ActiveObjectiveType, topClansPage.ActiveObjective);
    } else {
        // Takes the same path as a choice in a list, which both requests a missing ranking and
        // highlights the list.
        OnDropdownCategorySelected(pastWinnersPage.ActiveObjectiveType, pastWinnersPage.ActiveObjective);
    }
}

void ClanCupPopup::OnYourStandingsButtonPressed()
{
    if (GuildManager::FindOurGuild())
        return localStandingsPage.Load(isOpening);
    Popups::ShowError("player_not_in_a_guild");
    panels.SelectPanel(TopClans);
}

void ClanCupPopup::OnDropdownCategorySelected(ObjectiveType type, const std::string &objective)
{
    // The past winners are the fallback, so the top clans page must already be inactive when
    // `OnTabPressed` calls this for them.
    if (topClansPage.IsActive())
        topClansPage.SetupTopClansByObjective(type, objective);
    else
        pastWinnersPage.SetupTopClansByCategory(type, objective);
    SetSelectedDropdownBasedOnCategory(type, objective);
}

/// Highlights the drop-down list that contains the objective, and selects the objective there. The list of
/// skills also contains the total points, which have the type `Unknown`.
void ClanCupPopup::SetSelectedDropdownBasedOnCategory(ObjectiveType type, std::string_view objective)
{
    // The past winners page starts with `Unknown`, but choosing the total points in the list
    // reports `Skilling`. Both must highlight the same list.
    if (type == ObjectiveType::Unknown)
        type = ObjectiveType::Skilling;
    for (auto &dropdown : dropdowns) {
        dropdown.SetSelected(dropdown.ObjectiveType == type);
        if (dropdown.IsSelected())
            dropdown.UpdateSelectedText(objective);
    }
}
