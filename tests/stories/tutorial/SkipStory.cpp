#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/shop/ShopPurchaseConfirmationPopup.h"
#include "screens/skilling/LoginPopup.h"
#include "screens/skilling/SkillingContentPage.h"
#include "server/NetworkSimulation.h"
#include "server/inventory/Equipping.h"
#include "state/combat/FightManager.h"
#include "state/skilling/TaskManager.h"
#include "tests/stories/tutorial/TutorialStory.h"

namespace
{
class SkipStory : public TutorialStory
{
protected:
    ConfirmationPopup &SkipDialog() { return Popup<ConfirmationPopup>(); }

    void Skip()
    {
        Click(Guide().skipTutorial);
        EXPECT_FALSE(Guide().window.IsVisible()) << "the guide is hidden during the dialog";
        Click(SkipDialog().accept);
        ASSERT_NO_FATAL_FAILURE(ExpectTutorialEnded());
    }
    /// Expects that the tutorial has ended, and that client and server are in sync.
    void ExpectTutorialEnded()
    {
        AdvanceTime(0.5 + 2 * NetworkSimulation::Delay);
        EXPECT_FALSE(Guide().IsActive());
        EXPECT_FALSE(game->popups.GetMostRecentlyOpenedPopup());
        ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());
        EXPECT_EQ(Ann().TutorialStage, FTUEStage::Completed);
        EXPECT_FALSE(Ann().Task || Ann().Fight);
        Click(TabOf(Content::Woodcutting));
        const auto logs = Client().GetItemAmount(4);
        Click(ActivePage<SkillingContentPage>().FindTile(0)->button);
        EXPECT_TRUE(StepUntil([&] { return Client().GetItemAmount(4) == logs + 2; }, 0.05));
    }
};
} // namespace

TEST_F(SkipStory, TheTutorialCanBeSkippedAtTheStart)
{
    BeginAt(0);
    Click(Guide().declineTutorial);
    Click(SkipDialog().accept);
    ExpectTutorialEnded();
}

TEST_F(SkipStory, TheTutorialCanBeSkippedDuringATask)
{
    BeginAt(1);
    Play({1, 0}, {1, 2});
    Await({1, 2});
    NetworkSimulation::Delay = 3; // the task is completed only after the tutorial is skipped
    Click(Guide().target);
    ASSERT_TRUE(WaitUntil([] { return TaskManager::Instance().ActiveTask.has_value(); }));
    Skip();
}

TEST_F(SkipStory, SkippingClosesTheShopsDialog)
{
    BeginAt(5);
    Play({5, 0}, {5, 3});
    Await({5, 3});
    EXPECT_TRUE(Popup<ShopPurchaseConfirmationPopup>().IsOpen());
    Skip();
    EXPECT_EQ(Client().GetItemAmount(Bow), 0);
}

/// In step 3 of stage 5, the player receives a bow. The server gives it before it receives the request to
/// skip the tutorial, so the player keeps it.
TEST_F(SkipStory, TheBowIsKeptIfItWasInFlight)
{
    BeginAt(5);
    Play({5, 0}, {5, 3});
    Await({5, 3});
    NetworkSimulation::Delay = 5;
    Click(Guide().target);
    AdvanceTime(6); // until the loading popup has closed
    Click(Guide().skipTutorial);
    Click(SkipDialog().accept);
    EXPECT_EQ(Client().GetItemAmount(Bow), 0);
    ExpectTutorialEnded();
    EXPECT_EQ(Client().GetItemAmount(Bow), 1);
}

TEST_F(SkipStory, TheTutorialCanBeSkippedDuringTheFight)
{
    BeginAt(7);
    Play({7, 0}, {7, 2});
    NetworkSimulation::Delay = 3; // the last hits arrive after the tutorial is skipped
    Play({7, 2}, {7, 3});
    ASSERT_TRUE(WaitUntil([] { return FightManager::Instance().IsRunning(); }));
    AdvanceTime(1);
    EXPECT_FALSE(Guide().character.IsVisible());
    Skip();
}

TEST_F(SkipStory, SkippingAfterTheKillDiscardsTheLoot)
{
    BeginAt(7);
    Play({7, 0}, {7, 4});
    Await({7, 4});
    Skip();
    EXPECT_TRUE(FightManager::Instance().Loot.LootedItems().IsEmpty());
    EXPECT_EQ(Client().GetItemAmount(TurkeyLeg), 0);
}

TEST_F(SkipStory, DecliningTheDialogContinuesTheTutorial)
{
    BeginAt(3);
    Await({3, 0});
    for (int attempt = 0; attempt < 3; ++attempt) {
        Click(Guide().skipTutorial);
        AdvanceTime(0.5);
        if (attempt == 0)
            Type("\x1b");
        else
            (attempt == 1 ? SkipDialog().decline : static_cast<Widget &>(SkipDialog().close)).click();
        AdvanceTime(0.5);
        EXPECT_TRUE(Guide().window.IsVisible());
        ASSERT_NO_FATAL_FAILURE(Await({3, 0}));
    }
    Play({3, 0}, {4, 0});
    Await({4, 0});
}

/// The server rejects a step of the tutorial. The player sees the error and can repeat the step.
TEST_F(SkipStory, AStepCanBeRepeatedAfterAnError)
{
    BeginAt(6);
    Play({6, 0}, {6, 2});
    Await({6, 2});
    int ignoredRequests = 0;
    server->GameServer.Replace<EquipItemMessage>([&](auto &session, const auto &) {
        ++ignoredRequests;
        server->GameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    });
    Click(Guide().target);
    EXPECT_NE(NextMessage(), "");
    EXPECT_EQ(ignoredRequests, 1);
    CloseMessage();
    // The item popup has closed, so the tutorial returns to step 1 of stage 6, which opens it.
    ASSERT_NO_FATAL_FAILURE(Await({6, 1}));
    server->GameServer.Replace<EquipItemMessage>([&](auto &, const auto &) { ++ignoredRequests; });
    Play({6, 1}, {6, 3});
    AdvanceTime(7);
    EXPECT_EQ(ignoredRequests, 2);
    ASSERT_NO_FATAL_FAILURE(Await({6, 1})); // the client does not wait forever for a response
    EXPECT_FALSE(Equipping::PutOn(Ann(), Bow, 1));
    // The server responds to the ignored request after all, so the tutorial continues with step 3.
    server->GameServer.Notify(Ann(), EquipItemMessage{.ItemId = Bow, .Amount = 1});
    ASSERT_NO_FATAL_FAILURE(Await({6, 3}));
}

TEST_F(SkipStory, TheTutorialCanBeSkippedWhenATargetIsMissing)
{
    ChangeGameData([](Json &document) {
        for (auto &vein : document.at("Tasks").at("Mining").as_array())
            for (auto &task : vein.at("Items").as_array())
                if (task.at("Name").as_string() == "tin_ore")
                    task.as_object()["Name"] = "lead_ore";
    });
    BeginAt(1);
    Play({1, 0}, {1, 2});
    ASSERT_TRUE(StepUntil([&] { return IsAt({1, 2}); }, 0.05));
    AdvanceTime(3);
    EXPECT_TRUE(IsAt({1, 2}) && !IsHighlighted());
    Skip();
}

TEST_F(SkipStory, ACompletionOfAnUnknownTaskDoesNotSkipAStep)
{
    BeginAt(1);
    Play({1, 0}, {1, 1});
    Await({1, 1});
    server->GameServer.Notify(
        Ann(), CompleteTaskMessage{.TaskType = int(TaskType::Mining), .TaskId = 99, .ItemAmount = 1});
    Synchronize();
    EXPECT_TRUE(IsAt({1, 1}));
}

/// The server reports the copper ore of step {1, 1} twice. The tutorial must not take the second report for
/// the tin ore of step {1, 2}, because the player needs the tin ore later.
TEST_F(SkipStory, ASecondCompletionDoesNotSkipAStep)
{
    for (const auto *check : {"inventory", "experience"})
        SkipSyncCheck(check);
    BeginAt(1);
    Play({1, 0}, {1, 2});
    Await({1, 2});
    server->GameServer.Notify(Ann(), CompleteTaskMessage{.TaskType = int(TaskType::Mining), .ItemAmount = 1});
    Synchronize();
    EXPECT_TRUE(IsAt({1, 2}));
    Play({1, 2}, {2, 0});
    Await({2, 0});
}

/// The server sends a tutorial stage that does not exist. The game continues without a guide.
TEST_F(SkipStory, AnUnknownStageEndsTheTutorial)
{
    SkipSyncCheck("tutorial"); // the client takes this stage for the end of the tutorial
    BeginAt(9);
    EXPECT_TRUE(TutorialState::IsCompleted());
    EXPECT_FALSE(Guide().IsActive());
    EXPECT_TRUE(Popup<LoginPopup>().IsOpen());
}
