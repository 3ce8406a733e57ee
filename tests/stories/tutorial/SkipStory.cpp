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
    ConfirmationPopup &Question() { return Popup<ConfirmationPopup>(); }

    void Skip()
    {
        Click(Guide().skipTutorial);
        EXPECT_FALSE(Guide().window.IsVisible()) << "He steps aside for the question.";
        Click(Question().accept);
        ASSERT_NO_FATAL_FAILURE(ExpectFreedom());
    }
    /// A game that works, and agrees with the server.
    void ExpectFreedom()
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

TEST_F(SkipStory, AtTheStart)
{
    BeginAt(0);
    Click(Guide().declineTutorial);
    Click(Question().accept);
    ExpectFreedom();
}

TEST_F(SkipStory, WhileATaskRuns)
{
    BeginAt(1);
    Play({1, 0}, {1, 2});
    Await({1, 2});
    NetworkSimulation::Delay = 3; // its completion comes when he has gone
    Click(Guide().target);
    ASSERT_TRUE(WaitUntil([] { return TaskManager::Instance().ActiveTask.has_value(); }));
    Skip();
}

TEST_F(SkipStory, WithTheShopsQuestionOpen)
{
    BeginAt(5);
    Play({5, 0}, {5, 3});
    Await({5, 3});
    EXPECT_TRUE(Popup<ShopPurchaseConfirmationPopup>().IsOpen());
    Skip();
    EXPECT_EQ(Client().GetItemAmount(Bow), 0);
}

/// It stays a gift: the server has given it away before it hears that he has had enough.
TEST_F(SkipStory, WhileTheBowIsOnItsWay)
{
    BeginAt(5);
    Play({5, 0}, {5, 3});
    Await({5, 3});
    NetworkSimulation::Delay = 5;
    Click(Guide().target);
    AdvanceTime(6); // the loading popup gives up
    Click(Guide().skipTutorial);
    Click(Question().accept);
    EXPECT_EQ(Client().GetItemAmount(Bow), 0);
    ExpectFreedom();
    EXPECT_EQ(Client().GetItemAmount(Bow), 1);
}

TEST_F(SkipStory, InTheFight)
{
    BeginAt(7);
    Play({7, 0}, {7, 2});
    NetworkSimulation::Delay = 3; // so do the last blows
    Play({7, 2}, {7, 3});
    ASSERT_TRUE(WaitUntil([] { return FightManager::Instance().IsRunning(); }));
    AdvanceTime(1);
    EXPECT_FALSE(Guide().character.IsVisible());
    Skip();
}

TEST_F(SkipStory, AfterTheKill)
{
    BeginAt(7);
    Play({7, 0}, {7, 4});
    Await({7, 4});
    Skip();
    EXPECT_TRUE(FightManager::Instance().Loot.LootedItems().IsEmpty());
    EXPECT_EQ(Client().GetItemAmount(TurkeyLeg), 0);
}

TEST_F(SkipStory, OrStaysAfterAll)
{
    BeginAt(3);
    Await({3, 0});
    for (int way = 0; way < 3; ++way) {
        Click(Guide().skipTutorial);
        AdvanceTime(0.5);
        if (way == 0)
            Type("\x1b");
        else
            (way == 1 ? Question().decline : static_cast<Widget &>(Question().close)).click();
        AdvanceTime(0.5);
        EXPECT_TRUE(Guide().window.IsVisible());
        ASSERT_NO_FATAL_FAILURE(Await({3, 0}));
    }
    Play({3, 0}, {4, 0});
    Await({4, 0});
}

/// The usual message, and then the same place can be pressed again.
TEST_F(SkipStory, NotForARefusal)
{
    BeginAt(6);
    Play({6, 0}, {6, 2});
    Await({6, 2});
    int refusals = 0;
    server->GameServer.Replace<EquipItemMessage>([&](auto &session, const auto &) {
        ++refusals;
        server->GameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    });
    Click(Guide().target);
    EXPECT_NE(NextMessage(), "");
    EXPECT_EQ(refusals, 1);
    CloseMessage();
    ASSERT_NO_FATAL_FAILURE(Await({6, 1})); // the popup has gone, so back to what opens it
    server->GameServer.Replace<EquipItemMessage>([&](auto &, const auto &) { ++refusals; });
    Play({6, 1}, {6, 3});
    AdvanceTime(7);
    EXPECT_EQ(refusals, 2);
    ASSERT_NO_FATAL_FAILURE(Await({6, 1})); // nor does he wait for ever for an answer
    EXPECT_FALSE(Equipping::PutOn(Ann(), Bow, 1));
    server->GameServer.Notify(Ann(), EquipItemMessage{.ItemId = Bow, .Amount = 1}); // which comes after all
    ASSERT_NO_FATAL_FAILURE(Await({6, 3}));
}

TEST_F(SkipStory, AlsoWhereTheGameLacksWhatItPointsAt)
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
    EXPECT_TRUE(IsAt({1, 2}) && !IsLit());
    Skip();
}

TEST_F(SkipStory, NotByACompletionOfAnUnknownTask)
{
    BeginAt(1);
    Play({1, 0}, {1, 1});
    Await({1, 1});
    server->GameServer.Notify(
        Ann(), CompleteTaskMessage{.TaskType = int(TaskType::Mining), .TaskId = 99, .ItemAmount = 1});
    Synchronize();
    EXPECT_TRUE(IsAt({1, 1}));
}

/// Nor by one more of the last step's: he would have no tin for his first bar.
TEST_F(SkipStory, NotByOneCompletionTooMany)
{
    for (const auto *subject : {"inventory", "experience"})
        AllowDifference(subject);
    BeginAt(1);
    Play({1, 0}, {1, 2});
    Await({1, 2});
    server->GameServer.Notify(Ann(), CompleteTaskMessage{.TaskType = int(TaskType::Mining), .ItemAmount = 1});
    Synchronize();
    EXPECT_TRUE(IsAt({1, 2}));
    Play({1, 2}, {2, 0});
    Await({2, 0});
}

/// He can do without the guide, and not without his game.
TEST_F(SkipStory, NeedlessWhenTheServerNamesNoStage)
{
    AllowDifference("tutorial"); // the game takes that number for the end
    BeginAt(9);
    EXPECT_TRUE(TutorialState::IsCompleted());
    EXPECT_FALSE(Guide().IsActive());
    EXPECT_TRUE(Popup<LoginPopup>().IsOpen());
}
