/*
 * Covers the behaviour that buttons, scroll animations and tweens show over time or in a certain
 * order. Input is simulated by calls such as `click` and `hover`, and time passes only when a test
 * steps the clock. The tutorial stage is shared by all widgets, so tests that change it set it
 * back to `Completed`.
 */
#include <gtest/gtest.h>

#include "engine/Clock.h"
#include "ui/motion/TweeningGlobals.h"
#include "ui/navigation/TutorialState.h"
#include "ui/widgets/ButtonHold.h"
#include "ui/widgets/GenericButton.h"
#include "ui/widgets/GenericHoverEdgeButton.h"
#include "ui/widgets/ScrollRectExtensions.h"

TEST(GenericButton, RunsTheActionBeforeRaisingOnClick)
{
    GenericButton button;
    std::string calls;
    const auto subscription = button.OnClick.Subscribe([&] { calls += "notified "; });
    button.Setup({"Open", [&] { calls += "opened "; }});
    button.click();
    // Drops the subscription as well, which is why the second click adds "closed" but no
    // "notified".
    button.ResetListeners();
    button.Setup({"Close", [&] { calls += "closed"; }});
    button.click();
    EXPECT_EQ(calls, "opened notified closed");
}

TEST(GenericHoverEdgeButton, RunsTheActionOnlyWhenSelected)
{
    GenericHoverEdgeButton button;
    int notifications = 0;
    button.SetOnSelectAction([&](auto &) { ++notifications; });
    button.Toggleable = true;
    button.hover(true);
    EXPECT_TRUE(button.IsHighlighted());
    button.click();
    EXPECT_TRUE(button.IsSelected());
    // The second click takes the selection back without calling the select action. It also ends
    // the highlight although the pointer has not left.
    button.click();
    EXPECT_FALSE(button.IsSelected());
    EXPECT_FALSE(button.IsHighlighted());
    EXPECT_EQ(notifications, 1);
}

TEST(GenericHoverEdgeButton, IsNotHighlightedInTheTutorialOrWhileSelected)
{
    GenericHoverEdgeButton button;
    TutorialState::SetStage(FTUEStage::MiningStage);
    button.hover(true);
    EXPECT_FALSE(button.IsHighlighted());
    TutorialState::SetStage(FTUEStage::Completed);
    button.hover(false);
    button.Select();
    button.hover(true);
    EXPECT_FALSE(button.IsHighlighted());
}

TEST(ButtonHold, LongPressInTheTutorialIsOneClick)
{
    // The button is held for ten steps of 0.1 s. In the tutorial holding ends after four reports
    // and counts as one click; afterwards each step is reported and the release is no click.
    for (const auto &[stage, holds, clicks] :
         {std::tuple(FTUEStage::MiningStage, 4, 1), std::tuple(FTUEStage::Completed, 10, 0)}) {
        ButtonHold button;
        int held = 0, clicked = 0;
        const auto a = button.OnHold.Subscribe([&] { ++held; });
        const auto b = button.OnClick.Subscribe([&] { ++clicked; });
        TutorialState::SetStage(stage);
        button.press(true);
        for (int i = 0; i < 10; ++i)
            Clock::Step(0.1);
        button.press(false);
        // A step after the release shows that holding does not go on.
        Clock::Step(0.1);
        EXPECT_EQ(held, holds);
        EXPECT_EQ(clicked, clicks);
    }
    TutorialState::SetStage(FTUEStage::Completed);
}

TEST(ScrollRectExtensions, StopAtTheLastFrameWithinTheDuration)
{
    ScrollRect scroller;
    scroller.SetBounds({0, 50, 100, 100});
    Widget child;
    child.SetBounds({0, 170, 100, 20});
    ScrollRectExtensions::ScrollToYPosition(scroller, 500, 1);
    ScrollRectExtensions::ScrollToVertical(scroller, child, 1, 20); // stops the previous animation
    for (int i = 0; i < 10; ++i)
        Clock::Step(0.25);
    // The child lies 170 - 50 = 120 below the scroller's top, and with the margin of 20 the target
    // is 100. The position stays at three quarters of the way, because the frame at the full
    // second no longer moves it.
    EXPECT_EQ(scroller.Position(), QPointF(0, 75));

    child.SetBounds({10, 60, 100, 20});
    ScrollRectExtensions::SnapTo(scroller, child);
    Clock::Step(0.1);
    // The child is now 60 - 50 = 10 below the top, so the position grows from 75 to 85. Its
    // horizontal offset of 10 is ignored.
    EXPECT_EQ(scroller.Position(), QPointF(0, 85));
}

TEST(TweeningGlobals, RestoreTheScaleWhenStopped)
{
    Widget gold;
    {
        Routines routines;
        routines.Start(TweeningGlobals::ScaleUpAndDown(gold, 0.15, 1.15));
        EXPECT_EQ(gold.Scale(), 1.15);
    }
    // Leaving the block destroyed the running animation, which must not leave the widget enlarged.
    EXPECT_EQ(gold.Scale(), 1);
}
