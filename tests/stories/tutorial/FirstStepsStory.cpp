/*
 * Plays the tutorial from start to end in several ways: with the mouse as a new guest, by touch,
 * by keyboard, with misplaced input at each step, and with lost connections. The tests share one
 * pattern: Play() walks through a range of steps given as stage and step number, and a callback
 * may perform the step itself. The end of a range is the first step that is not played, so {8, 0}
 * leaves the closing message for ExpectLastMessage(). Afterwards the tests compare the client with
 * the server. The last test instead lets the guide wait and counts rendered frames.
 */
#include <QTest>

#include "engine/PersistentData.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/menu/HeaderButton.h"
#include "screens/menu/SidebarMenuPopup.h"
#include "screens/skilling/LoginPopup.h"
#include "screens/skilling/SkillingContentPage.h"
#include "state/account/Achievements.h"
#include "state/chat/ChatboxManager.h"
#include "state/combat/FightManager.h"
#include "state/skilling/TaskManager.h"
#include "tests/stories/SyncCheck.h"
#include "tests/stories/tutorial/TutorialStory.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/Popups.h"

namespace
{
// Adds the tutorial stage to the comparison of client and server. Tests in which the two differ on
// purpose turn it off by its name, "tutorial".
const SyncCheck stage("tutorial", [](const Player &serverPlayer, PracticeServer &) {
    EXPECT_EQ(TutorialState::CurrentStage(), serverPlayer.TutorialStage);
});

QString ScreenshotName(const QString &folder, int stage, int step)
{
    // For example, folder "desktop", stage 5 and step 3 give "tutorial/desktop-5-3".
    return QString("tutorial/%1-%2-%3").arg(folder).arg(stage).arg(step);
}
} // namespace

/// Plays the whole tutorial as a new guest.
TEST_F(TutorialStory, LeadsANewGuestThroughAllSteps)
{
    Click(Form().playAsGuest);
    ASSERT_TRUE(ReachesModeChoice());
    Click(Lobby().modeSelection.defaultMode);
    Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(ReachesGame());
    // Remembered before the tutorial, which includes purchases, to check at the end that the guest
    // has not become poorer.
    const auto gold = Client().Inventory.Gold();
    AdvanceTime(0.5);
    EXPECT_NE(Guide().speechBubble.Text().find(Client().Username), std::string::npos);
    EXPECT_TRUE(Guide().currentStage.IsVisible());
    EXPECT_FALSE(Popup<LoginPopup>().IsActive());
    TakeScreenshot(ScreenshotName("desktop", 0, 0));
    Click(Guide().startTutorial);

    Play({1, 0}, {8, 0}, [this](Step step) {
        TakeScreenshotNow(ScreenshotName("desktop", step.Stage, step.Number));
        Click(Guide().target);
        AdvanceTime(1); // a task or a fight is running
        // Takes a second picture only if the step leads to a phase without a highlight or with a
        // running task. Otherwise it would merely show the next step, which gets its own picture.
        if (!IsHighlighted() || TaskManager::Instance().ActiveTask)
            TakeScreenshotNow(ScreenshotName("desktop-meanwhile", step.Stage, step.Number));
    });
    ASSERT_NO_FATAL_FAILURE(ExpectLastMessage());
    TakeScreenshot(ScreenshotName("desktop", 8, 0));
    Click(Guide().endTutorial);
    EXPECT_FALSE(Guide().IsActive());
    EXPECT_EQ(NavigationManager::Instance().ActiveContent(), Content::HomePage);
    // Equal bounds mean that no part of the tab is cut off, so the navigation has been scrolled
    // back to it.
    EXPECT_EQ(TabOf(Content::HomePage).VisibleBounds(), TabOf(Content::HomePage).Bounds());
    EXPECT_TRUE(Client().Equipment.ItemIsEquipped(Bow, false));
    EXPECT_EQ(Client().Equipment.GetAmmunitionAmount(), 12);
    EXPECT_EQ(Client().GetItemAmount(TurkeyLeg), 1);
    EXPECT_EQ(Client().GetItemAmount(Seed), 3);
    EXPECT_GE(Client().Inventory.Gold(), gold);
    EXPECT_TRUE(Achievements::GetUnlockTime(AchievementType::TutorialCompleted));
    ExpectSynchronized();

    Popups::ShowLocalizedToast("inventory", "inventory_is_full2");
    AdvanceTime(0.5);
    EXPECT_TRUE(Sees(QString::fromStdString(Text("inventory_is_full2"))));
    auto &frame = dynamic_cast<GameFrame &>(game->stage.layers[0]);
    Click(dynamic_cast<HeaderButton &>(frame.header[frame.header.Size() - 1]).button);
    EXPECT_TRUE(Popup<SidebarMenuPopup>().IsOpen());
    Type("\x1b");
    Click(TabOf(Content::Mining));
    // Waits for two more pieces of ore, for example from 5 to 7. A single piece would not show
    // that the task repeats after its first completion.
    const auto ore = Client().GetItemAmount(1);
    Click(ActivePage<SkillingContentPage>().FindTile(0)->button);
    EXPECT_TRUE(StepUntil([&] { return Client().GetItemAmount(1) == ore + 2; }, 0.05))
        << "the task continues";

    // The name and the server's inventory are saved before disconnecting, so that the state after
    // the new sign-in can be compared with them.
    const auto name = Client().Username;
    const auto inventory = Snapshot(*server->Players.Find(name)).InventoryJson;
    NetworkClient::Disconnect({}, true, true);
    ASSERT_TRUE(StepUntil([] { return Scenes::ActiveScene() == "MainMenu" && !Scenes::IsChanging(); }));
    EnterGame(*server->Players.Find(name));
    // With the tutorial completed, signing in shows this popup, which had to stay inactive while
    // the guide was greeting the new guest.
    EXPECT_TRUE(Popup<LoginPopup>().IsOpen());
    EXPECT_EQ(Client().Equipment.GetAmmunitionAmount(), 12);
    EXPECT_EQ(Snapshot(*server->Players.Find(name)).InventoryJson, inventory);
}

TEST_F(TutorialStory, CanBePlayedByTouchOnAPhone)
{
    // An empty stage equals stage 0, so the guide begins with its welcome. Stage and phone mode
    // are both set before Ann enters the game.
    AddPlayer("Ann").TutorialStage = {};
    UsePhone();
    EnterGame(Ann());
    TakeScreenshot(ScreenshotName("phone", 0, 0));
    Tap(Guide().startTutorial);
    Play({1, 0}, {8, 0}, [this](Step step) {
        TakeScreenshotNow(ScreenshotName("phone", step.Stage, step.Number));
        Tap(Guide().target);
        AdvanceTime(1);
        if (!IsHighlighted())
            TakeScreenshotNow(ScreenshotName("phone-meanwhile", step.Stage, step.Number));
    });
    ASSERT_NO_FATAL_FAILURE(ExpectLastMessage());
    TakeScreenshot(ScreenshotName("phone", 8, 0));
    Tap(Guide().endTutorial);
    EXPECT_FALSE(Guide().IsActive());
}

TEST_F(TutorialStory, CanBePlayedByKeyboardAlone)
{
    BeginAt(0);
    // Enter works without a preceding Tab key, because the start button already has the focus.
    Type("\n");
    Play({1, 0}, {8, 0}, [this](Step step) {
        const auto expectFocus = [&](const Widget &expected) {
            const auto *focused = Window().activeFocusItem();
            // The assertion leaves only this lambda, not the test, but it prevents the next line
            // from using a null pointer.
            ASSERT_TRUE(focused);
            EXPECT_EQ(focused->property("widget").value<Widget *>(), &expected)
                << "Stage " << step.Stage << ", step " << step.Number;
        };
        // The highlighted widget has the focus. The first Tab key keeps it there, the second one moves it to
        // the guide's own button, and the third one back.
        for (const Widget *stop : {&static_cast<Widget &>(Guide().target),
                                   &static_cast<Widget &>(Guide().target), &Guide().skipTutorial}) {
            expectFocus(*stop);
            Type("\t");
        }
        expectFocus(Guide().target);
        Type("\n");
    });
    ASSERT_NO_FATAL_FAILURE(ExpectLastMessage());
    Type("\n");
    EXPECT_FALSE(Guide().IsActive());
}

/// Tries to click and type outside the highlighted widget at every step.
TEST_F(TutorialStory, OnlyTheHighlightedWidgetAcceptsClicks)
{
    BeginAt(1);
    int sent = 0;
    const auto sending = NetworkClient::OnSending.Subscribe([&](auto) { ++sent; });
    Play({1, 0}, {8, 0}, [&](Step step) {
        const auto inventory = Snapshot(Ann()).InventoryJson;
        const auto page = NavigationManager::Instance().ActiveContent();
        const auto highlighted = Input().At(Guide().target);
        // Messages sent while the previous step was completed must not count for this one.
        sent = 0;
        const auto size = Window().size();
        for (const double x : {0.02, 0.08, 0.3, 0.5, 0.7, 0.97})
            for (const double y : {0.04, 0.2, 0.5, 0.8, 0.97}) {
                // The factors form a grid of 6 by 5 points. In a window 1000 wide and 500 high,
                // for example, 0.02 and 0.04 give the point (20, 20).
                const QPoint at(int(size.width() * x), int(size.height() * y));
                const auto *stage = Window().rootObject()->findChild<QQuickItem *>("stage");
                // Clicks use window coordinates, but widget bounds use those of the stage, so the
                // point is converted before the comparison.
                const auto position = stage->mapFromScene(at);
                // Points on the target, including a margin of 5 units, are left out because they
                // would complete the step. The skip button is left out because it works during the
                // tutorial and would open its dialog.
                if (Guide().target.Bounds().adjusted(-5, -5, 5, 5).contains(position) ||
                    Guide().skipTutorial.Bounds().contains(position))
                    continue;
                QTest::mouseClick(&Window(), Qt::LeftButton, {}, at);
            }
        // The target itself must ignore a right click, a drag and the mouse wheel, since only an
        // ordinary click may complete the step.
        QTest::mouseClick(&Window(), Qt::RightButton, {}, highlighted);
        Input().BeginDrag(Guide().target, QPoint(size.width() / 2, size.height() - 10));
        Input().EndDrag(QPoint(size.width() - 60, size.height() / 2));
        // An angle of -240 corresponds to two notches of an ordinary mouse wheel. If the page
        // scrolled, the target would no longer be at the saved position.
        QWheelEvent wheel(highlighted, Window().mapToGlobal(highlighted), {}, {0, -240}, Qt::NoButton,
                          Qt::NoModifier, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&Window(), &wheel);
        Type("\x1b");
        // Gives delayed reactions time to appear before the state is compared.
        AdvanceTime(0.5);
        EXPECT_EQ(sent, 0) << "Stage " << step.Stage << ", step " << step.Number;
        EXPECT_EQ(highlighted, Input().At(Guide().target)) << "the target has moved";
        EXPECT_TRUE(IsAt(step)) << Guide().speechBubble.Text();
        EXPECT_EQ(NavigationManager::Instance().ActiveContent(), page);
        EXPECT_EQ(Snapshot(Ann()).InventoryJson, inventory);

        Input().Hover(Guide().target);
        QTest::mouseDClick(&Window(), Qt::LeftButton, {}, Input().At(Guide().target)); // counts as one click
    });
    ASSERT_NO_FATAL_FAILURE(ExpectLastMessage());
}

/// The connection is lost before the last step of each stage, which is then completed after a new sign-in.
TEST_F(TutorialStory, ContinuesAfterALostConnection)
{
    BeginAt(1);
    for (int stage = 1; stage < 8; ++stage) {
        SCOPED_TRACE("Stage " + std::to_string(stage));
        // Stops before the last step. In a stage of four steps, for example, steps 0 to 2 are
        // played and step 3 is left open.
        ASSERT_NO_FATAL_FAILURE(Play({stage, 0}, {stage, CountSteps(stage) - 1}));
        // The server has already equipped the bow although the stage is unfinished, so the guide
        // must cope with this after the new sign-in.
        if (stage == 6)
            EXPECT_TRUE(Ann().Equipment.Contains(Bow));
        ASSERT_NO_FATAL_FAILURE(LoseConnection());
        EnterGame(Ann());
        // The server must still have the same stage, because losing the connection before the last
        // step may not complete it.
        EXPECT_EQ(Ann().TutorialStage, FTUEStage(stage));
        ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());
        ASSERT_NO_FATAL_FAILURE(Play({stage, 0}, {stage + 1, 0}));
    }
    ASSERT_NO_FATAL_FAILURE(ExpectLastMessage());
}

TEST_F(TutorialStory, RendersNothingWhileTheGuideWaits)
{
    // Creates the list of read chat messages. Without this file, the client would assume that the player uses
    // the chat for the first time, and would treat all old messages as read.
    PersistentData::Write("seenMessages.txt", "of somebody else\n");
    BeginAt(1);
    ASSERT_NO_FATAL_FAILURE(Await({1, 0})); // stage 1, step 0
    // The unread message changes the look of its button. Waiting for it here keeps that change out
    // of the frames counted below.
    ASSERT_TRUE(WaitUntil([] { return ChatboxManager::Instance().HasUnreadMessages(); }))
        << "the unread message marks its button";
    // Lets the remaining animations end before counting starts.
    AdvanceTime(3);
    int frames = 0;
    // The window emits this signal for each frame it prepares, so the count stays at zero only if
    // nothing requests a redraw for five seconds.
    QObject::connect(&Window(), &QQuickWindow::afterAnimating, &Window(), [&] { ++frames; });
    AdvanceTime(5);
    EXPECT_EQ(frames, 0);
}
