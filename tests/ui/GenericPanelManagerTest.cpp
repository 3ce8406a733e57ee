#include <gtest/gtest.h>

#include "ui/navigation/GenericPanelManager.h"

namespace
{
class GenericPanelManagerTest : public testing::Test
{
protected:
    GenericPanelManagerTest()
    {
        page.SetActive(true);
        tabStrip.SetupRuntimeContent({{"ores", &ores}, {"gems", &gems}, {"rare_gems", &gems}});
        notifications.clear();
    }

    /// The state that a subscriber sees: S for each selected tab, P for each visible panel, - for the others.
    std::string State()
    {
        std::string state;
        for (auto &tab : tabStrip.tabs)
            state += tab.button.IsSelected() ? 'S' : '-';
        for (const auto *panel : {&ores, &gems})
            state += panel->IsActive() ? 'P' : '-';
        return state;
    }

    ViewModel page;
    ViewModel ores{&page};
    ViewModel gems{&page};
    GenericPanelManager tabStrip{&page};
    std::vector<std::string> notifications;
    Subscription subscription = tabStrip.OnTabSelected.Subscribe(
        [this](int index) { notifications.push_back(std::to_string(index) + State()); });
};
} // namespace

TEST_F(GenericPanelManagerTest, RaisesOnTabSelectedAfterShowingThePanel)
{
    EXPECT_EQ(State(), "S--P-");
    tabStrip.tabs[1].button.click();
    tabStrip.SelectPanel(2);
    tabStrip.SelectPanel(3);
    tabStrip.SelectPanel(-1);
    EXPECT_EQ(notifications, (std::vector<std::string>{"1-S--P", "2--S-P"}));
    EXPECT_EQ(tabStrip.GetIndexOfActiveTab(), 2);
    EXPECT_EQ(tabStrip.GetIndexOfActivePanel(), 1);

    page.SetActive(false);
    EXPECT_EQ(tabStrip.GetIndexOfActivePanel(), -1);
    EXPECT_TRUE(tabStrip.PanelByIndexIsActive(1));
    EXPECT_FALSE(tabStrip.PanelByIndexIsActive(0));
}

TEST_F(GenericPanelManagerTest, DeselectedTabKeepsItsPanelVisible)
{
    tabStrip.tabs[0].button.Toggleable = true;
    tabStrip.SelectPanel(0);
    EXPECT_EQ(State(), "---P-");
    EXPECT_FALSE(tabStrip.AnyPanelIsActive());
    EXPECT_TRUE(notifications.empty());
}

TEST_F(GenericPanelManagerTest, ReplacesItsTabs)
{
    tabStrip.ResetRuntimeContent();
    EXPECT_EQ(tabStrip.GetTabCount(), 0);
    tabStrip.SelectPanel(0);
    tabStrip.SetupRuntimeContent({{"gems", &gems}, {"ores", &ores}}, false);
    EXPECT_EQ(State(), "----");
    tabStrip.tabs[1].button.click();
    EXPECT_EQ(State(), "-SP-");
}
