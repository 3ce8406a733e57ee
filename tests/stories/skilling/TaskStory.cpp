#include "base/Json.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "messages/DebugMessages.h"
#include "messages/MessageType.h"
#include "messages/TaskMessages.h"
#include "screens/skilling/LoginPopup.h"
#include "server/clanevents/ClanEvents.h"
#include "server/skilling/Tasks.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/Texts.h"
#include "tests/stories/Story.h"
#include "ui/popups/SoftPopupManager.h"

using namespace std::chrono_literals;
using namespace SampleItems;
using enum TaskType;
using LocalizationManager::GetLocalizedValue;

namespace
{
const SyncCheck experience("experience", [](const Player &serverPlayer, PracticeServer &) {
    for (const auto &[skill, experience] : serverPlayer.Experiences)
        EXPECT_DOUBLE_EQ(PlayerData::Instance().Skills.GetExperience(skill), experience) << EnumName(skill);
});

const SyncCheck runningTask("task", [](const Player &serverPlayer, PracticeServer &server) {
    const auto &tasks = TaskManager::Instance();
    if (serverPlayer.Task && !server.ClanEvents.FindByPlayer(serverPlayer)) { // a clan event pauses the task
        EXPECT_TRUE(tasks.RunsOnServer(serverPlayer.Task->TaskType, serverPlayer.Task->TaskId));
        EXPECT_EQ(tasks.UseInventoryConsumables, serverPlayer.Task->UseInventoryConsumables);
    } else {
        EXPECT_FALSE(tasks.ActiveTask);
    }
});

/// Compares a player's task on the client with the one on the server.
class TaskStory : public Story
{
protected:
    static PlayerData &Client() { return PlayerData::Instance(); }
    static TaskManager &Tasks() { return TaskManager::Instance(); }
    /// Finds the player on each call, because a server restart creates a new object.
    Player &Ann() { return *server->Players.Find("Ann"); }

    void AddItems(const std::vector<ItemStack> &stacks)
    {
        for (const auto &[itemId, amount] : stacks)
            Ann().AddItem(itemId, amount);
    }
    void Await(MessageType type, int count)
    {
        ASSERT_TRUE(StepUntil([&] { return received[type] >= count; }));
    }
    /// Requests a task, and waits until the server has sent a message of the type `response`.
    void Request(TaskType type, int taskId, bool useConsumables = false,
                 MessageType response = MessageType::TaskStartedMessage)
    {
        Tasks().RequestTask(type, taskId, useConsumables);
        Await(response, received[response] + 1);
    }
    void CompleteCycles(int count)
    {
        for (; count > 0; --count) {
            const int done = received[MessageType::CompleteTaskMessage];
            AdvanceTime(Tasks().GetCurrentTaskTime() - Tasks().CurrentTaskTimer());
            Await(MessageType::CompleteTaskMessage, done + 1);
        }
    }

    void SetUp() override
    {
        Story::SetUp();
        AddPlayer("Ann");
    }

    std::map<MessageType, int> received;
    Subscription counting = NetworkClient::OnNetworkMessageReceived.Subscribe(
        [this](MessageType type, const Json &) { ++received[type]; });
};
} // namespace

TEST_F(TaskStory, ClientAndServerAgreeAfterEachTypeOfCompletion)
{
    AddItems({{Loaf, 9},
              {Feast, 5},
              {Stew, 7},
              {SpruceLog, 40},
              {Gold, 5000},
              {273, 200},
              {8, 100},
              {BronzeBar, 20}});
    // Equips an item that saves ingredients.
    Ann().Equipment.PutOn(ItemDatabase::GetItem(741));
    for (const auto skill : {Skill::Woodcutting, Skill::Crafting})
        Ann().SetLevel(skill, 12);
    for (const auto upgrade :
         {UpgradeType::upgrade_housing, UpgradeType::upgrade_plank_cost,
          UpgradeType::upgrade_upgraded_lumberjack, UpgradeType::upgrade_delicate_manufacturing,
          UpgradeType::upgrade_arrow_crafter})
        Ann().Upgrades.Add(upgrade, 0);
    Play(Ann());

    const std::pair<TaskType, int> tasks[] = {{Woodcutting, 1}, {Fishing, 0},  {Mining, 0},  {Carpentry, 0},
                                              {Crafting, 1},    {Crafting, 2}, {Brewing, 0}, {Agility, 0}};
    for (const auto &[type, taskId] : tasks) {
        Request(type, taskId, true);
        for (int upgrade = 0; upgrade <= int(TaskUpgradeInteraction::LampExtraCoal); ++upgrade)
            for (const auto potion : {TaskPotionInteraction::None, TaskPotionInteraction::Trickery}) {
                SCOPED_TRACE(EnumName(type) + ", interaction " + std::to_string(upgrade));
                server->Tasks.FixedUpgradeEffect = TaskUpgradeInteraction(upgrade);
                server->Tasks.FixedPotionEffect = potion;
                CompleteCycles(1);
                ExpectSynchronized();
            }
    }
    EXPECT_EQ(Client().GetItemAmount(Loaf), 2);
    EXPECT_EQ(Client().GetItemAmount(Coal), 14) << "two for each task with a product";
    EXPECT_EQ(Client().GetItemAmount(260), 10 * 16) << "arrows cannot be cooked";
}

TEST_F(TaskStory, UsesConsumablesOnlyForTheTaskThatWasStartedWithThem)
{
    AddItems({{Stew, 5}});
    Play(Ann());
    Request(Mining, 0, true);
    Request(Mining, 2, false, MessageType::ErrorMessage); // the player's level is too low
    CompleteCycles(1);
    EXPECT_EQ(Client().Skills.GetExperience(Skill::Mining), 11.5);
    Request(Mining, 0);
    CompleteCycles(1);
    Request(Mining, 1);
    CompleteCycles(1);
    EXPECT_EQ(Client().GetItemAmount(Stew), 3);
}

TEST_F(TaskStory, KeepsTheChoiceOfConsumablesWhileARequestIsInFlight)
{
    AddItems({{Stew, 5}});
    Play(Ann());
    for (const auto &[taskId, first] : {std::pair{0, true}, {1, false}}) {
        Tasks().RequestTask(Mining, taskId, first);
        // Requests the task again, like a second click. This must not change the choice of consumables.
        Tasks().RequestTask(Mining, taskId, false);
        Synchronize();
        EXPECT_EQ(Tasks().UseInventoryConsumables, first);
        CompleteCycles(1);
        ExpectSynchronized();
    }

    Request(Mining, 2, true, MessageType::ErrorMessage); // the player's level is too low
    Ann().SetLevel(Skill::Mining, 99);
    Client().Skills.SetLevel(Skill::Mining, 99);
    Request(Mining, 2, false);
    EXPECT_FALSE(Tasks().UseInventoryConsumables) << "an error resets the choice";
}

TEST_F(TaskStory, ClientAndServerAgreeOnConsumablesAfterMaterialsWereMissing)
{
    AddItems({{SpruceLog, 9}, {Gold, 100}});
    Play(Ann());
    for (const bool serverNotices : {false, true}) {
        Request(Carpentry, 0, true);
        server->Console.Run("use Ann gold 100");
        ASSERT_TRUE(WaitUntil([] { return !Tasks().ActiveTask; }));
        if (serverNotices)
            Await(MessageType::ActiveTaskCancelledMessage, 1);
        server->Console.Run("give Ann gold 100");
        Request(Carpentry, 0);
        EXPECT_EQ(Ann().Task->UseInventoryConsumables, !serverNotices);
        EXPECT_EQ(Tasks().UseInventoryConsumables, !serverNotices);
    }
}

TEST_F(TaskStory, MatchesTheServerAfterSimulatedOfflineTime)
{
    AddItems({{SpruceLog, 5000}, {Gold, 50'000}, {Ore, 2'000'000'000 - 5}});
    Play(Ann());
    // Carpentry continues. Mining ends, because the stack of ore reaches its maximum size.
    for (const auto type : {Carpentry, Mining}) {
        Request(type, 0);
        NetworkClient::SendData(DebugSimulateOfflineProgressionMessage{.Hours = 1});
        Await(MessageType::LoginDataMessage, received[MessageType::LoginDataMessage] + 1);
        EXPECT_EQ(Tasks().ActiveTask.has_value(), type == Carpentry);
        ExpectSynchronized();
    }
}

TEST_F(TaskStory, EndsWhenTheMaterialsRunOut)
{
    AddItems({{Ore, 3}, {Tin, 5}});
    server->Tasks.Speed = 100;
    Play(Ann());
    Request(Smelting, 0);
    Await(MessageType::ActiveTaskCancelledMessage, 1);
    EXPECT_EQ(Client().GetItemAmount(BronzeBar), 3);
    EXPECT_FALSE(Tasks().ActiveTask);
    ExpectSynchronized();
    AdvanceTime(1);
    auto &toasts = SoftPopupManager::Instance()->activeMessages;
    ASSERT_EQ(toasts.Size(), 1u);
    EXPECT_EQ(toasts[0].message.Text(), GetLocalizedValue("ran_out_of_resources"));

    Request(Smelting, 0, false, MessageType::ErrorMessage);
    EXPECT_FALSE(Tasks().ActiveTask);
}

TEST_F(TaskStory, EndsWithoutSpaceForTheProduct)
{
    AddItems({{Ore, 2'000'000'000 - 2}});
    for (const auto &[id, item] : ItemDatabase::ItemList)
        if (id != Tin && id != Coal)
            Ann().AddItem(id, id == Ore ? 0 : 1);
    server->Tasks.FixedUpgradeEffect = TaskUpgradeInteraction::LampExtraCoal;
    Play(Ann());
    Request(Mining, 1, false, MessageType::ErrorMessage);
    EXPECT_EQ(Message(), GetLocalizedValue("inventory_is_full2"));

    Request(Mining, 0); // the stack of ore has space for two more, and there is no free slot for coal
    CompleteCycles(2);
    Await(MessageType::ActiveTaskCancelledMessage, 1);
    EXPECT_FALSE(Tasks().ActiveTask);
    EXPECT_EQ(Client().GetItemAmount(Coal), 0);
}

TEST_F(TaskStory, GivesAPlayerInTheTutorialOneCycle)
{
    Ann().TutorialStage = FTUEStage::BeginTutorialStage;
    Play(Ann());
    Tasks().RequestTask(Mining, 0, false, 0); // as if started by a quest
    Await(MessageType::TaskStartedMessage, 1);
    CompleteCycles(1);
    AdvanceTime(10);
    EXPECT_EQ(Ann().GetItemAmount(Ore), 1);
}

TEST_F(TaskStory, IgnoresCompletionsOfUnknownTasks)
{
    Play(Ann());
    SkipSyncCheck("inventory"); // the server has not given these rewards
    SkipSyncCheck("experience");
    const auto &session = *server->GameServer.Find(Ann());
    server->GameServer.Send(session,
                            CompleteTaskMessage{.TaskType = int(Mining), .TaskId = 99, .ItemAmount = 1});
    server->GameServer.Send(
        session, CompletePlunderTaskMessage{.TaskId = 99, .ReceivedItemId = Coal, .ReceivedItemAmount = 1});
    server->GameServer.Send(session,
                            CompletePlunderTaskMessage{.ReceivedItemId = Tin, .ReceivedItemAmount = 2});
    Await(MessageType::CompletePlunderTaskMessage, 2);
    EXPECT_EQ(Client().Inventory.GetInventoryItems(), ItemDatabase::GetItems({Tin}));
}

TEST_F(TaskStory, ShowsOfflineProgressAndContinues)
{
    auto *welcome = &Popup<LoginPopup>();
    AddItems({{Stew, 100}, {Coal, 1}});
    EnterGame(Ann());
    EXPECT_EQ(welcome->welcome.Text(), "Welcome to Skarvelin, Ann!");
    EXPECT_EQ(welcome->description.Text(), GetLocalizedValue("no_offline_progression"));
    TakeScreenshot("welcome-new");
    NavigationManager::Instance().SelectTab(Content::Mining);
    EXPECT_TRUE(welcome->IsOpen());
    Request(Mining, 0, true);

    StayOffline("Ann", 1h);
    welcome = &Popup<LoginPopup>();
    ASSERT_TRUE(welcome->IsOpen());
    EXPECT_EQ(welcome->welcome.Text(), "Welcome back, Ann!");
    EXPECT_EQ(welcome->description.Text(), GetLocalizedValue("offline_duration", "1", "8"));
    EXPECT_EQ(welcome->skillingProgress.skills[0].experience.Text(), "9,950 XP (1 - 28)");
    EXPECT_EQ(welcome->skillingProgress.received[0].ItemAmount(), 900);
    EXPECT_EQ(welcome->skillingProgress.lost[0].Item()->ItemId, Stew);
    EXPECT_EQ(Client().Inventory.Slots().SlotOf(Ore), 0) << "in the slot that the stew had";
    ExpectSynchronized();

    EXPECT_TRUE(Tasks().IsActive(Mining, 0));
    EXPECT_TRUE(Tasks().UseInventoryConsumables);
    CompleteCycles(1);
    EXPECT_EQ(Client().GetItemAmount(Ore), 901);
    ExpectSynchronized();
    Window();
    TakeScreenshotNow("welcome-back");
}

TEST_F(TaskStory, EndsOfflineWhenTheMaterialsRunOut)
{
    AddItems({{SpruceLog, 500}, {Gold, 1205}});
    Play(Ann());
    Request(Carpentry, 0);
    NetworkClient::SendData(DebugSimulateOfflineProgressionMessage{.Hours = 5});
    Await(MessageType::LoginDataMessage, 2);
    EXPECT_EQ(Client().GetItemAmount(Plank), 120);
    EXPECT_FALSE(Tasks().ActiveTask);
    ExpectSynchronized();

    UseLongTexts();
    Popup<LoginPopup>().Initialize(*NetworkClient::SessionLoginData);
    UsePhone();
    AdvanceTime(0.5);
    TakeScreenshotNow("welcome-phone");
    UseEnglish();
}
