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
    size_t ToastCount() { return toasts.activeMessages.Size(); }
};
} // namespace

TEST_F(SoftPopupManagerTest, AppearWithAMinimumInterval)
{
    std::vector<double> shownAt;
    const double start = Clock::Now();
    size_t before = 0;
    for (int frame = 0; frame < 30; ++frame) {
        if (frame % 5 == 0 && frame <= 10) // at 0, 0.1 and 0.2 seconds
            toasts.ShowSoftMessagePopup("Title", "Message");
        if (ToastCount() > before)
            shownAt.push_back(std::round((Clock::Now() - start) * 100) / 100);
        before = ToastCount();
        Clock::Step(0.02); // not a divisor of the waiting times, so that rounding errors do not matter
    }
    EXPECT_EQ(shownAt, (std::vector{0.0, 0.36, 0.46}));
    EXPECT_EQ(ToastCount(), 3u);
    Clock::Step(3.5);
    EXPECT_EQ(ToastCount(), 0u);
}

TEST_F(SoftPopupManagerTest, ShowsOnlyTheNewestOfThousands)
{
    int layouts = 0;
    QObject::connect(&toasts.activeMessages, &QAbstractItemModel::rowsInserted, [&] { ++layouts; });
    for (int i = 1; i <= 1000; ++i) {
        toasts.ShowSoftMessagePopup("Title", std::to_string(i), {.customAnimationTime = 60});
        if (i % 100 == 0)
            Clock::Step(0.3);
    }
    EXPECT_LE(layouts, 210) << "Toasts that would be removed immediately are skipped.";
    ASSERT_EQ(ToastCount(), 20u);
    EXPECT_EQ(toasts.activeMessages[19].message.Text(), "1000");
}

TEST_F(SoftPopupManagerTest, TapRunsTheActionOnceAndHoldingKeepsTheToast)
{
    int taps = 0;
    toasts.ShowSoftMessagePopup("Title", "Message", {.onClickAction = [&] { ++taps; }});
    auto &window = toasts.activeMessages[0].window;
    window.press(true);
    Clock::Step(10);
    EXPECT_EQ(ToastCount(), 1u);
    window.press(false);
    window.press(true);
    window.press(false);
    EXPECT_EQ(taps, 1);
    Clock::Step(0.25);
    EXPECT_EQ(ToastCount(), 0u);
}

TEST_F(SoftPopupManagerTest, CloseWithoutQmlWarnings)
{
    const auto window = ShowView(QUrl(toasts.View()), {{"viewModel", QVariant::fromValue(&toasts)}});
    toasts.ShowSoftMessagePopup("Title", "Message");
    QQmlComponent row(window->engine());
    row.setData("import QtQuick; Item {}", {});
    QQmlIncubator incubator; // QML warnings are suppressed until it is finished
    row.create(incubator);
    Clock::Step(4);
    EXPECT_EQ(ToastCount(), 0u);
    incubator.forceCompletion();
    delete incubator.object();
}

TEST_F(SoftPopupManagerTest, AreNotShownInTheTutorialOrWhenBlocked)
{
    TutorialState::SetStage(FTUEStage::MiningStage);
    toasts.ShowSoftMessagePopup("Title", "Message");
    TutorialState::SetStage(FTUEStage::Completed);
    const auto type = TogglableSoftMessagePopupType::rare_monster_drop;
    SettingsManager::SetBlockedSoftMessageTypes({type});
    toasts.ShowSoftMessagePopup("Title", "Message", {.type = type});
    SettingsManager::SetBlockedSoftMessageTypes({});
    Clock::Step(1);
    EXPECT_EQ(ToastCount(), 0u);
    toasts.ShowSoftMessagePopup("Title", "Message", {.delaySeconds = 2, .type = type});
    Clock::Step(1.9);
    EXPECT_EQ(ToastCount(), 0u);
    Clock::Step(0.2); // 2.1 s in total, because rounding errors could make 2 s too short
    EXPECT_EQ(ToastCount(), 1u);
}
