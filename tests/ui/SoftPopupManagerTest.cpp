#include <gtest/gtest.h>

#include <QQmlComponent>
#include <QQmlIncubator>

#include "data/settings/SettingsManager.h"
#include "tests/Picture.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/SoftPopupManager.h"

namespace
{
struct SoftPopupManagerTest : testing::Test {
    SoftPopupManager toasts;

    SoftPopupManagerTest()
    {
        toasts.SetActive(true);
        Clock::Step(1); // toasts appear with a minimum interval
    }
    size_t Shown() { return toasts.activeMessages.Size(); }
};
} // namespace

TEST_F(SoftPopupManagerTest, KeepTheirDistanceInTime)
{
    std::vector<double> shownAt;
    const double start = Clock::Now();
    size_t before = 0;
    for (int frame = 0; frame < 30; ++frame) {
        if (frame % 5 == 0 && frame <= 10) // at 0, 0.1 and 0.2 seconds
            toasts.ShowSoftMessagePopup("Title", "Message");
        if (Shown() > before)
            shownAt.push_back(std::round((Clock::Now() - start) * 100) / 100);
        before = Shown();
        Clock::Step(0.02); // not a divisor of the waiting times, so that rounding errors do not matter
    }
    EXPECT_EQ(shownAt, (std::vector{0.0, 0.36, 0.46}));
    EXPECT_EQ(Shown(), 3u);
    Clock::Step(3.5);
    EXPECT_EQ(Shown(), 0u);
}

TEST_F(SoftPopupManagerTest, AFloodShowsItsNewest)
{
    int laidOut = 0;
    for (int i = 1; i <= 1000; ++i) {
        toasts.ShowSoftMessagePopup("Title", std::to_string(i),
                                    {.customAnimationTime = 60, .isNeeded = [&] { return ++laidOut > 0; }});
        if (i % 100 == 0)
            Clock::Step(0.3);
    }
    EXPECT_LE(laidOut, 210) << "The others would only have been pushed out at once.";
    ASSERT_EQ(Shown(), 20u);
    EXPECT_EQ(toasts.activeMessages[19].message.Text(), "1000");
}

TEST_F(SoftPopupManagerTest, ATapActsOnceAndAPressHolds)
{
    int taps = 0;
    toasts.ShowSoftMessagePopup("Title", "Message", {.onClickAction = [&] { ++taps; }});
    auto &window = toasts.activeMessages[0].window;
    window.press(true);
    Clock::Step(10);
    EXPECT_EQ(Shown(), 1u);
    window.press(false);
    window.press(true);
    window.press(false);
    EXPECT_EQ(taps, 1);
    Clock::Step(0.25);
    EXPECT_EQ(Shown(), 0u);
}

TEST_F(SoftPopupManagerTest, GoWithoutAWordFromTheirViewsAlsoWhileAListIsMade)
{
    const auto window = ShowView(QUrl(toasts.View()), {{"screen", QVariant::fromValue(&toasts)}});
    toasts.ShowSoftMessagePopup("Title", "Message");
    QQmlComponent row(window->engine());
    row.setData("import QtQuick; Item {}", {});
    QQmlIncubator later; // QML warnings are suppressed until it is finished
    row.create(later);
    Clock::Step(4);
    EXPECT_EQ(Shown(), 0u);
    later.forceCompletion();
    delete later.object();
}

TEST_F(SoftPopupManagerTest, GoWhenNobodyNeedsThemAnyMore)
{
    bool isNeeded = true;
    const auto ask = [&] { return isNeeded; };
    toasts.ShowSoftMessagePopup("Title", "Message");
    toasts.ShowSoftMessagePopup("Title", "Message", {.customAnimationTime = 60, .isNeeded = ask});
    toasts.ShowSoftMessagePopup("Title", "Message", {.delaySeconds = 1, .isNeeded = ask});
    Clock::Step(0.5);
    toasts.RemoveOutdated();
    Clock::Step(0.25);
    EXPECT_EQ(Shown(), 2u);
    isNeeded = false;
    toasts.RemoveOutdated();
    Clock::Step(0.25);
    EXPECT_EQ(Shown(), 1u);
    Clock::Step(1);
    EXPECT_EQ(Shown(), 1u) << "one came late";
}

TEST_F(SoftPopupManagerTest, AreSilentInTheTutorialAndWhenBlocked)
{
    TutorialState::SetStage(FTUEStage::MiningStage);
    toasts.ShowSoftMessagePopup("Title", "Message");
    TutorialState::SetStage(FTUEStage::Completed);
    const auto type = TogglableSoftMessagePopupType::rare_monster_drop;
    SettingsManager::SetBlockedSoftMessageTypes({type});
    toasts.ShowSoftMessagePopup("Title", "Message", {.type = type});
    SettingsManager::SetBlockedSoftMessageTypes({});
    Clock::Step(1);
    EXPECT_EQ(Shown(), 0u);
    toasts.ShowSoftMessagePopup("Title", "Message", {.delaySeconds = 2, .type = type});
    Clock::Step(1.9);
    EXPECT_EQ(Shown(), 0u);
    Clock::Step(0.2); // 2.1 s in total, because rounding errors could make 2 s too short
    EXPECT_EQ(Shown(), 1u);
}
