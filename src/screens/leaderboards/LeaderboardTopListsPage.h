#pragma once

#include "screens/leaderboards/LeaderboardsSkillTab.h"
#include "screens/leaderboards/LeaderboardsTopListEntry.h"
#include "ui/LazyRows.h"
#include "ui/navigation/GenericPanelManager.h"
#include "ui/widgets/TextField.h"

/// The hundred best players, clans or pets in one field, and the way to anybody by name. Three tabs share it.
class LeaderboardTopListsPage : public Screen
{
    SCREEN(LeaderboardTopListsPage)
    CONTROL(TextField, entityName)
    WIDGET(search)
    ROWS(LeaderboardsSkillTab, skillTabs)
    LAZY_ROWS(LeaderboardsTopListEntry, LeaderboardsTopListLine, entries)

public:
    LeaderboardTopListsPage(Screen *parent, GenericPanelManager &panels);

    void Reset();

Q_SIGNALS:
    void listShown(); ///< another one, to be read from its beginning

private:
    void OnTabSelected(int tabIndex);
    void OnSkillTabPressed(LeaderboardsSkillTab &tab);
    void OnSearchForEntityButtonPressed();
    LeaderboardEntityType GetEntityTypeForCurrentlyActiveTab() const;
    /// All of its lines look alike.
    Routine<> PopulatePageAsync(std::string field, LeaderboardsTopListLine line);
    void ShowList(const std::vector<PlayerTopScore> &best, LeaderboardsTopListLine line);

    GenericPanelManager &panels;
    Subscription tabs;
};
