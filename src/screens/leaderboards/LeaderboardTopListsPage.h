#pragma once

#include "screens/leaderboards/LeaderboardsSkillTab.h"
#include "screens/leaderboards/LeaderboardsTopListEntry.h"
#include "ui/LazyRows.h"
#include "ui/navigation/GenericPanelManager.h"
#include "ui/widgets/TextField.h"

/// The 100 best players, clans or pets in a category, and a search by name. Three tabs share this page.
class LeaderboardTopListsPage : public ViewModel
{
    VIEW_MODEL(LeaderboardTopListsPage)
    CONTROL(TextField, entityName)
    WIDGET(search)
    ROWS(LeaderboardsSkillTab, skillTabs)
    LAZY_ROWS(LeaderboardsTopListEntry, LeaderboardsTopListLine, entries)

public:
    LeaderboardTopListsPage(ViewModel *parent, GenericPanelManager &panels);

    void Reset();

Q_SIGNALS:
    void listShown(); ///< Raised for each new list, so that the view scrolls to the top.

private:
    void OnTabSelected(int tabIndex);
    void OnSkillTabPressed(LeaderboardsSkillTab &tab);
    void OnSearchForEntityButtonPressed();
    LeaderboardEntityType GetEntityTypeForCurrentlyActiveTab() const;
    /// Requests the top list of a category, such as a skill. `lineTemplate` contains the values that all
    /// lines have in common: the icon and the type.
    Routine<> PopulatePageAsync(std::string category, LeaderboardsTopListLine lineTemplate);
    void ShowList(const std::vector<PlayerTopScore> &best, LeaderboardsTopListLine line);

    GenericPanelManager &panels;
    Subscription tabs;
};
