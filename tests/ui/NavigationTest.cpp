#include <gtest/gtest.h>

#include "engine/LocalizationManager.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/PopupManager.h"

namespace
{
class Navigation : public testing::Test
{
protected:
    Navigation()
    {
        root.SetActive(true);
        navigation.SetActive(false);
        for (const auto content : {Content::HomePage, Content::Smithing, Content::Combat})
            navigation.AddPage<ContentPage>(content);
        navigation.contentPages[1].Panels()->SetupRuntimeContent({{"bars", &bars}, {"weapons", &weapons}});
        navigation.SetActive(true);
        changes = 0;
    }

    ViewModel root;
    PopupManager popups{&root};
    NavigationManager navigation{&root};
    ViewModel bars{&navigation};
    ViewModel weapons{&navigation};
    int changes = 0;
    Subscription subscription = NavigationManager::OnTabChanged.Subscribe([this] { ++changes; });
};
} // namespace

TEST_F(Navigation, OpensTheFirstPageAutomatically)
{
    EXPECT_EQ(navigation.ActiveContent(), Content::HomePage);
    EXPECT_TRUE(navigation.contentPages[0].IsActive());
    EXPECT_TRUE(navigation.tabs[0].button.IsSelected());
}

TEST_F(Navigation, ClickOpensThePageAndClosesThePreviousOne)
{
    navigation.tabs[1].button.hover(true);
    navigation.tabs[1].button.click();
    navigation.tabs[1].button.hover(false);

    EXPECT_EQ(navigation.ActiveContent(), Content::Smithing);
    EXPECT_EQ(navigation.ActiveTab(), &navigation.tabs[1]);
    for (size_t i = 0; i < 3; ++i) {
        EXPECT_EQ(navigation.contentPages[i].IsActive(), i == 1);
        EXPECT_EQ(navigation.tabs[i].IsSelected(), i == 1);
        EXPECT_EQ(navigation.tabs[i].button.IsSelected(), i == 1);
    }
    EXPECT_EQ(changes, 1);
    navigation.tabs[1].button.click();
    EXPECT_EQ(changes, 1);
}

TEST_F(Navigation, SelectsTheTabInsideAPageOnlyWhenOpeningThePage)
{
    EXPECT_TRUE(navigation.SelectTab(Content::Smithing, 1));
    EXPECT_TRUE(weapons.IsActive());
    EXPECT_FALSE(navigation.SelectTab(Content::Smithing, 0));
    EXPECT_TRUE(weapons.IsActive());
    navigation.contentPages[1].Panels()->SelectPanel(0);
    EXPECT_FALSE(navigation.SelectTab(Content::Smithing, 1));
    EXPECT_TRUE(bars.IsActive());

    // Raids has no page here, so Smithing stays open. Index 1 then selects the second tab inside Smithing,
    // "weapons".
    EXPECT_TRUE(navigation.SelectTab(Content::Raids, 1));
    EXPECT_EQ(navigation.ActiveContent(), Content::Smithing);
    EXPECT_TRUE(weapons.IsActive());
}

TEST_F(Navigation, FindsThePageOfASkill)
{
    navigation.SelectSkillTab(Skill::Smithing);
    EXPECT_EQ(navigation.ActiveContent(), Content::Smithing);
    std::string warning;
    const auto log = Log::OnMessage.Subscribe([&](auto, auto text, auto &) { warning = text; });
    navigation.SelectSkillTab(Skill::Magic);
    EXPECT_EQ(warning, "Couldn't parse skill Magic to a Content enum");
    EXPECT_EQ(navigation.ActiveContent(), Content::Smithing);
}

TEST_F(Navigation, StaysOnThePageIfItCannotBeLeft)
{
    navigation.ReasonToStay = [] { return "cant_exit_combat_lobby_when_ready"; };
    auto &popup = *popups.GetPopup<GenericPopup>();

    navigation.tabs[1].button.click();
    EXPECT_EQ(popup.message.Text(),
              LocalizationManager::GetLocalizedValue("cant_exit_combat_lobby_when_ready"));
    EXPECT_TRUE(popup.IsOpen());
    EXPECT_FALSE(navigation.tabs[1].button.IsSelected());

    popup.Close();
    EXPECT_FALSE(navigation.SelectTab(Content::Combat));
    EXPECT_TRUE(popup.IsOpen());
    EXPECT_EQ(navigation.ActiveContent(), Content::HomePage);
    EXPECT_EQ(changes, 0);
}

TEST_F(Navigation, DisabledTabWorksAgainAtTheEndOfTheFrameThatEnablesIt)
{
    auto &tab = navigation.tabs[1];
    tab.Disable();
    tab.SelectTab();
    EXPECT_EQ(navigation.ActiveContent(), Content::HomePage);

    tab.Enable();
    tab.button.hover(true);
    EXPECT_FALSE(tab.button.IsHighlighted());
    Clock::Step(0.1);
    tab.button.hover(true);
    EXPECT_TRUE(tab.button.IsHighlighted());
    EXPECT_TRUE(tab.button.IsGrown());
    tab.button.click();
    EXPECT_EQ(navigation.ActiveContent(), Content::Smithing);
}

TEST_F(Navigation, TabWithoutAPageDoesNotCloseTheOpenPage)
{
    navigation.AddTab(Content::Housing).button.click();
    EXPECT_TRUE(navigation.contentPages[0].IsActive());
    EXPECT_TRUE(navigation.tabs[0].IsSelected());
    EXPECT_EQ(changes, 0);
}

TEST_F(Navigation, PageMayFillTheWholeWindow)
{
    navigation.contentPages[2].ShowNavigationPanelAndHeader = false;
    navigation.SelectTab(Content::Combat);
    EXPECT_FALSE(navigation.navigationPanel.IsVisible());
    navigation.SelectTab(Content::HomePage);
    EXPECT_TRUE(navigation.navigationPanel.IsVisible());
}

TEST_F(Navigation, ChangingPagesHidesPopups)
{
    auto &loading = *popups.GetPopup<LoadingPopup>();
    auto &message = *popups.GetPopup<GenericPopup>();
    popups.SetupDefaultLoadingPopup();
    message.Setup("stays", nullptr, true);
    navigation.SelectTab(Content::Smithing);
    EXPECT_TRUE(loading.IsOpen());
    EXPECT_TRUE(message.IsOpen());
    message.Close();

    message.Setup("goes");
    navigation.SelectTab(Content::Combat);
    EXPECT_TRUE(loading.IsOpen());
    EXPECT_FALSE(message.IsOpen());
}

TEST_F(Navigation, ArrowsScrollTheTabsWhileHeldDown)
{
    navigation.tabScroll.SetEnd({0, 80});
    navigation.down.press(true);
    Clock::Step(0.25);
    Clock::Step(0.25);
    EXPECT_EQ(navigation.tabScroll.Position().y(), 40);
    Clock::Step(1);
    EXPECT_EQ(navigation.tabScroll.Position().y(), 80);
    navigation.down.press(false);
    navigation.up.press(true);
    Clock::Step(0.25);
    navigation.up.press(false);
    Clock::Step(0.25);
    EXPECT_EQ(navigation.tabScroll.Position().y(), 60);
}
