#include <gtest/gtest.h>

#include "ui/navigation/GenericPanelManager.h"

namespace
{
class Strip : public testing::Test
{
protected:
    Strip()
    {
        page.SetActive(true);
        strip.SetupRuntimeContent({{"ores", &ores}, {"gems", &gems}, {"rare_gems", &gems}});
        told.clear();
    }

    /// The state that a subscriber sees: S for each selected tab, P for each visible panel, - for the others.
    std::string Seen()
    {
        std::string seen;
        for (auto &tab : strip.tabs)
            seen += tab.button.IsSelected() ? 'S' : '-';
        for (const auto *panel : {&ores, &gems})
            seen += panel->IsActive() ? 'P' : '-';
        return seen;
    }

    Screen page;
    Screen ores{&page};
    Screen gems{&page};
    GenericPanelManager strip{&page};
    std::vector<std::string> told;
    Subscription telling =
        strip.OnTabSelected.Subscribe([this](int index) { told.push_back(std::to_string(index) + Seen()); });
};
} // namespace

TEST_F(Strip, ShowsOnePanelAndTellsLast)
{
    EXPECT_EQ(Seen(), "S--P-");
    strip.tabs[1].button.click();
    strip.SelectPanel(2);
    strip.SelectPanel(3);
    strip.SelectPanel(-1);
    EXPECT_EQ(told, (std::vector<std::string>{"1-S--P", "2--S-P"}));
    EXPECT_EQ(strip.GetIndexOfActiveTab(), 2);
    EXPECT_EQ(strip.GetIndexOfActivePanel(), 1);

    page.SetActive(false);
    EXPECT_EQ(strip.GetIndexOfActivePanel(), -1);
    EXPECT_TRUE(strip.PanelByIndexIsActive(1));
    EXPECT_FALSE(strip.PanelByIndexIsActive(0));
}

TEST_F(Strip, AToggledTabKeepsItsPanel)
{
    strip.tabs[0].button.Toggleable = true;
    strip.SelectPanel(0);
    EXPECT_EQ(Seen(), "---P-");
    EXPECT_FALSE(strip.AnyPanelIsActive());
    EXPECT_TRUE(told.empty());
}

TEST_F(Strip, TakesNewTabs)
{
    strip.ResetRuntimeContent();
    EXPECT_EQ(strip.GetTabCount(), 0);
    strip.SelectPanel(0);
    strip.SetupRuntimeContent({{"gems", &gems}, {"ores", &ores}}, false);
    EXPECT_EQ(Seen(), "----");
    strip.tabs[1].button.click();
    EXPECT_EQ(Seen(), "-SP-");
}
