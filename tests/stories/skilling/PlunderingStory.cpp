#include "engine/GameTime.h"
#include "screens/inventory/LootInfoPopup.h"
#include "screens/skilling/LoginPopup.h"
#include "screens/skilling/PlunderingTaskInfoPopup.h"
#include "screens/skilling/SkillingContentPage.h"
#include "screens/skilling/UITaskPlundering.h"
#include "server/skilling/Tasks.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"

using namespace SampleItems;

namespace
{
class PlunderingStory : public Story
{
protected:
    static UITaskPlundering &Tile(int taskId = 0)
    {
        return dynamic_cast<UITaskPlundering &>(*ActivePage<SkillingContentPage>().FindTile(taskId));
    }
    void StartPlundering()
    {
        Open(Content::Plundering);
        Click(Tile().button);
        ASSERT_TRUE(WaitUntil([] { return TaskManager::Instance().IsActive(TaskType::Plundering, 0); }));
    }
    void Attempt(const PlunderOutcome &outcome)
    {
        server->Tasks.PlunderOutcome = outcome;
        AdvanceTime(8);
        Synchronize();
    }

    Player &ann = AddPlayer("Ann");
};
} // namespace

TEST_F(PlunderingStory, CountsItsResultsOnEveryPage)
{
    Play(ann);
    StartPlundering();
    EXPECT_EQ(Message(), "");
    Attempt({true, Gold, 40});
    Open(Content::Mining);
    Attempt({});
    Attempt({true});
    Open(Content::Plundering);
    Click(Tile().infoButton);

    auto &run = Popup<PlunderingTaskInfoPopup>();
    EXPECT_EQ(run.successfulPlunders.Text(), "Successes: 2");
    EXPECT_EQ(run.failedPlunders.Text(), "Failures: 1");
    EXPECT_EQ(run.experienceGained.Text(), "Experience gained: 52");
    ASSERT_EQ(run.loot.Size(), 1u);
    EXPECT_EQ(run.loot[0].nameText.Text() + " " + run.loot[0].amountText.Text(), "Gold 40");
    const auto before = run.duration.Text();
    TakeScreenshot("plundering-run");
    AdvanceTime(2);
    EXPECT_NE(run.duration.Text(), before);
    run.Close();
    EXPECT_EQ(PlayerData::Instance().Inventory.Gold(), 40);
    ExpectSynchronized();

    Click(Tile().button); // the server restarts the task
    Synchronize();
    EXPECT_EQ(TaskManager::Instance().PlunderingResults.CurrentSessionSuccessfulPlunders, 0);
    ExpectSynchronized();
}

TEST_F(PlunderingStory, ShowsTheProbabilityAndTheLoot)
{
    ann.SetLevel(Skill::Plundering, 20);
    Play(ann);
    Open(Content::Plundering);
    EXPECT_EQ(Tile().successChance.Text(), "Chance: 56.1%");
    PlayerData::Instance().Skills.SetLevel(Skill::Agility, 20);
    ann.SetLevel(Skill::Agility, 20);
    AdvanceTime(0.1);
    EXPECT_EQ(Tile().successChance.Text(), "Chance: 77.5%");
    Click(Tile().lootButton);
    auto &loot = Popup<LootInfoPopup>();
    ASSERT_EQ(loot.items.Size(), 2u);
    EXPECT_EQ(loot.items[0].item.Text() + " " + loot.items[0].chance.Text(), "Pale gemstone 5%");
    EXPECT_EQ(loot.items[1].amount.Text(), "20-60");
    EXPECT_FALSE(TaskManager::Instance().ActiveTask) << "the info button does not start the task";
}

TEST_F(PlunderingStory, WarnsThatLootMayNotFit)
{
    for (const auto &[id, item] : ItemDatabase::ItemList)
        if (id != 225)
            ann.AddItem(id, 1);
    Play(ann);
    StartPlundering();
    EXPECT_EQ(Message(), Text("missing_inventory_space_plundering"));
    Attempt({true, 225, 1});
    EXPECT_TRUE(TaskManager::Instance().PlunderingResults.FoundItems.IsEmpty());
    CloseMessage();

    Click(Tile().button); // the server restarts the task
    Popups::ShowMessage("The last fight's loot had no room.");
    Synchronize();
    EXPECT_EQ(Message(), "The last fight's loot had no room.");
    CloseMessage();
    EXPECT_EQ(NextMessage(), Text("missing_inventory_space_plundering"));
    ExpectSynchronized();
}

TEST_F(PlunderingStory, ContinuesOffline)
{
    Play(ann);
    StartPlundering();
    QuitGame();
    ASSERT_TRUE(WaitUntil([&] { return !server->GameServer.Find(ann); }));
    server->Random.Seed(3);
    StartGame();
    GameTime::Set(ann.LastSeen + std::chrono::hours(1));
    EnterGame(ann);
    const auto &welcome = Popup<LoginPopup>();
    ASSERT_TRUE(welcome.IsOpen());
    EXPECT_EQ(welcome.skillingProgress.received.Size(), 2u) << "gold and gemstones";
    EXPECT_NEAR(PlayerData::Instance().Skills.GetExperience(Skill::Plundering), 450 * 0.561 * 26, 1000);
    EXPECT_TRUE(TaskManager::Instance().IsActive(TaskType::Plundering, 0));
    ExpectSynchronized();
}
