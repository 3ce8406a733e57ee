#include <gtest/gtest.h>

#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/widgets/HoverableInformationText.h"

namespace
{
class HoverableInformationTextTest : public testing::Test
{
protected:
    HoverableInformationTextTest()
    {
        root.SetActive(true);
        text.SetBounds({100, 200, 40, 20});
    }

    void Tap()
    {
        Clock::Step(0.5);
        popups.OnWindowPress();
        Clock::Advance(0.0001); // in a real window, some time passes between two events
        text.press(true);
        Clock::Step(0.05);
        text.press(false);
        text.click();
    }
    bool IsShown() const { return popups.PopupIsActive(HardPopup::ShortHoverInfoPopup); }

    ViewModel root;
    PopupManager popups{&root};
    HoverableInformationText text;
};
} // namespace

TEST_F(HoverableInformationTextTest, EachTapShowsOrHidesTheTooltip)
{
    for (int i = 0; i < 2; ++i) {
        Tap();
        EXPECT_TRUE(IsShown());
        Tap();
        EXPECT_FALSE(IsShown());
    }
}

TEST_F(HoverableInformationTextTest, TapElsewhereHidesTheTooltip)
{
    Tap();
    Clock::Step(0.5);
    popups.OnWindowPress();
    EXPECT_FALSE(IsShown());
    Tap();
    EXPECT_TRUE(IsShown());
}

TEST_F(HoverableInformationTextTest, KeyboardClicksShowAndHideTheTooltip)
{
    text.click();
    EXPECT_TRUE(IsShown());
    text.click();
    EXPECT_FALSE(IsShown());
    text.click();
    EXPECT_TRUE(IsShown());
}

TEST_F(HoverableInformationTextTest, TooltipMayOutliveItsWidget)
{
    {
        HoverableInformationText other;
        other.click();
        EXPECT_TRUE(IsShown());
    }
    popups.CloseAllActivePopups();
    EXPECT_FALSE(IsShown());
}
