#include "screens/menu/ExpandedActivitiesPopup.h"

#include "state/combat/CombatStateManager.h"
#include "ui/navigation/NavigationManager.h"

void ExpandedActivitiesPopup::Show()
{
    // Creates the buttons each time, because the pages of the navigation may have changed since the last
    // login.
    presses.Clear();
    navigationButtons.Clear();
    activeTab = nullptr;
    const auto &navigation = NavigationManager::Instance();
    for (const NavigationTab &tab : navigation.tabs) {
        auto &button = navigationButtons.Add(tab.ContentType());
        presses.Subscribe(button.OnSelectTab, [this](auto &pressed, Content content) {
            OnNavigationButtonPressed(pressed, content);
        });
        if (tab.ContentType() == navigation.ActiveContent())
            UpdateActiveTab(button);
        if (tab.IsDisabled())
            button.Disable();
    }
    BaseHardPopup::Show();
}

void ExpandedActivitiesPopup::UpdateActiveTab(NavigationTab &tab)
{
    for (NavigationTab &other : navigationButtons)
        &other == &tab ? void(other.Activate()) : other.Deactivate();
    activeTab = &tab;
    if (tab.ContentType() == Content::Combat)
        NavigationManager::Instance().SetupNavigationUI(!CombatStateManager::Instance().IsInCombat());
}

void ExpandedActivitiesPopup::OnNavigationButtonPressed(NavigationTab &tab, Content content)
{
    if (&tab == activeTab)
        return Hide();
    if (!NavigationManager::Instance().SelectTab(content)) {
        tab.Deactivate();
        return;
    }
    UpdateActiveTab(tab);
    Hide();
}
