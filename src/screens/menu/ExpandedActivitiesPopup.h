#pragma once

#include "ui/Rows.h"
#include "ui/navigation/NavigationTab.h"
#include "ui/popups/BaseHardPopup.h"

/// The expanded navigation menu, with a button for each page of the game.
class ExpandedActivitiesPopup : public BaseHardPopup
{
    VIEW_MODEL(ExpandedActivitiesPopup)
    ROWS(NavigationTab, navigationButtons)

public:
    void Show() override;
    void UpdateActiveTab(NavigationTab &tab);
    void OnNavigationButtonPressed(NavigationTab &tab, Content content);

private:
    NavigationTab *activeTab = nullptr;
    Subscriptions presses;
};
