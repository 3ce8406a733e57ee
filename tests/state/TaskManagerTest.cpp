#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "messages/TaskMessages.h"
#include "state/player/Constants.h"
#include "tests/state/PlayerTest.h"
#include "ui/navigation/TutorialState.h"

namespace
{
using enum TaskType;

class TaskManagerTest : public PlayerTest
{
protected:
    TaskManagerTest()
    {
        for (auto [name, event] :
             {std::pair("start ", &TaskManager::OnStartTask), {"cancel ", &TaskManager::OnCancelTask}})
            taskSubscriptions.push_back(event->Subscribe(
                [this, prefix = name](const JobTask &task) { taskEvents.push_back(prefix + task.Name); }));
    }
    ~TaskManagerTest() override
    {
        TutorialState::SetStage(FTUEStage::Completed);
        GameTime::Reset();
    }

    static TaskManager &Tasks() { return TaskManager::Instance(); }
    static void ServerStarts(TaskType type, int taskId)
    {
        SignedInPlayer::Receive(TaskStartedMessage{.TaskType = int(type), .TaskId = taskId});
    }
    static void Start(TaskType type, int taskId, bool useConsumables = false)
    {
        Tasks().RequestTask(type, taskId, useConsumables);
        ServerStarts(type, taskId);
    }
    static void ServerCompletes(TaskType type, int taskId)
    {
        NetworkClient::OnTaskCompleteMessageReceived(CompleteTaskMessage{.TaskType = std::uint8_t(type),
                                                                         .TaskId = std::uint8_t(taskId),
                                                                         .ItemAmount = 1},
                                                     TaskDatabase::GetTask(type, taskId));
    }
    void AddItems(const std::vector<ItemStack> &stacks)
    {
        for (const auto &[itemId, amount] : stacks)
            sample.AddItem(itemId, amount);
    }

    using Texts = std::vector<std::string>;
    Texts taskEvents;
    std::vector<Subscription> taskSubscriptions;
};
} // namespace

TEST_F(TaskManagerTest, RunsOneTaskAtATimeAsSentByTheServer)
{
    SignIn();
    Tasks().RequestTask(Mining, 0, false);
    ServerStarts(Woodcutting, 3); // This task is disabled.
    ServerStarts(Mining, 99);
    EXPECT_FALSE(Tasks().TryCancelActiveTask());

    ServerStarts(Mining, 0);
    ServerStarts(Agility, 0);
    EXPECT_EQ(Tasks().ActiveTask->ItemReward, nullptr);
    Clock::Step(2);
    ServerStarts(Agility, 0);
    EXPECT_EQ(Tasks().CurrentTaskTotalTimeRan(), 0);
    EXPECT_EQ(taskEvents, (Texts{"start copper_ore", "cancel copper_ore", "start fence_run",
                                 "cancel fence_run", "start fence_run"}));
}

TEST_F(TaskManagerTest, MovesTheProgressBarWithoutCompletingTheTask)
{
    AddItems({{Pickaxe, 1}});
    auto &player = SignIn();
    Start(Mining, 0);
    Clock::Step(9);
    EXPECT_NEAR(Tasks().GetCycleProgress(), 0.25, 1e-4);
    EXPECT_EQ(player.Skills.GetExperience(Skill::Mining), 0);

    player.Equipment.EquipItem(GetItem(Pickaxe), 1);
    EXPECT_EQ(Tasks().ActiveTask->CurrentTaskTimeWithModifiers, 3840);
    EXPECT_NEAR(Tasks().CurrentTaskTimer(), 1, 1e-4);
    ServerCompletes(Mining, 0);
    EXPECT_EQ(Tasks().CurrentTaskTimer(), 0);
    EXPECT_NEAR(Tasks().CurrentTaskTotalTimeRan(), 9, 1e-4);
    player.Equipment.UnequipItem(GetItem(Pickaxe));
    EXPECT_EQ(Tasks().GetCurrentTaskTime(), 4);
}

TEST_F(TaskManagerTest, AppliesTheChoiceOfConsumablesWhenTheTaskStarts)
{
    AddItems({{Stew, 9}, {Loaf, 9}});
    auto &player = SignIn();
    Start(Mining, 0, true);
    Start(Mining, 0, false);
    EXPECT_TRUE(Tasks().UseInventoryConsumables) << "the running task was requested again";

    Tasks().RequestTask(Woodcutting, 0, false);
    ServerCompletes(Mining, 0);
    EXPECT_EQ(player.GetItemAmount(Stew), 8) << "the completion was still in flight";
    ServerStarts(Woodcutting, 0);
    ServerCompletes(Woodcutting, 0);
    EXPECT_EQ(player.GetItemAmount(Loaf), 9);
}

TEST_F(TaskManagerTest, KeepsTheChoiceOfConsumablesForAnAutomaticTask)
{
    SignIn();
    Start(Woodcutting, 0, true);
    Start(Mining, 0, false);
    game->AcknowledgeRequests();
    ServerStarts(Woodcutting, 0);
    EXPECT_FALSE(Tasks().UseInventoryConsumables) << "the last task's setting is used again";

    Tasks().RequestTask(Mining, 2, false); // The server rejects this request.
    game->AcknowledgeRequests();
    Start(Mining, 0, true);
    ServerStarts(Mining, 2);
    EXPECT_TRUE(Tasks().UseInventoryConsumables);
}

TEST_F(TaskManagerTest, UsesTheStrongestConsumableFirst)
{
    AddItems({{Stew, 1}, {Loaf, 1}, {Feast, 1}});
    auto &player = SignIn();
    Start(Woodcutting, 0, true);
    EXPECT_EQ(Tasks().GetExperiencePerCompletion(TaskDatabase::GetTask(Woodcutting, 1)), 21);
    for (const float gain : {13.8f, 13.2f, 12.0f}) {
        EXPECT_EQ(Tasks().GetExperiencePerCompletion(*Tasks().ActiveTask->Task), gain);
        const double before = player.Skills.GetExperience(Skill::Woodcutting);
        ServerCompletes(Woodcutting, 0);
        EXPECT_NEAR(player.Skills.GetExperience(Skill::Woodcutting) - before, gain, 1e-4);
    }
    EXPECT_EQ(player.Inventory.GetInventoryItems(), ItemDatabase::GetItems({Stew, SpruceLog}));
}

TEST_F(TaskManagerTest, ReportsMissingMaterialsOnlyAfterACompletion)
{
    AddItems({{SpruceLog, 2}, {Gold, 100}});
    auto &player = SignIn();
    Start(Carpentry, 0);
    player.Inventory.RemoveGold(95);
    EXPECT_FALSE(Tasks().ActiveTask);
    player.Inventory.AddGold(15, false);

    ServerCompletes(Carpentry, 0);
    EXPECT_TRUE(Tasks().IsActive(Carpentry, 0)) << "the task never stopped on the server";
    Clock::Step(1);
    EXPECT_EQ(Toasts(), Texts());
    ServerCompletes(Carpentry, 0);
    EXPECT_FALSE(Tasks().ActiveTask);
    Clock::Step(1);
    EXPECT_EQ(Toasts(), Texts{GetLocalizedValue("ran_out_of_resources")});
    EXPECT_EQ(player.GetItemAmount(Plank), 2);
}

TEST_F(TaskManagerTest, ContinuesIfACompletionReturnsTheMaterials)
{
    AddItems({{SpruceLog, 2}, {Gold, 10}});
    SignIn();
    Start(Carpentry, 0);
    NetworkClient::OnTaskCompleteMessageReceived(
        CompleteTaskMessage{.TaskType = std::uint8_t(Carpentry),
                            .ItemAmount = 1,
                            .PotionInteraction = std::uint8_t(TaskPotionInteraction::Trickery)},
        TaskDatabase::GetTask(Carpentry, 0));
    EXPECT_TRUE(Tasks().IsActive(Carpentry, 0));
    Clock::Step(1);
    EXPECT_EQ(Toasts(), Texts());
}

TEST_F(TaskManagerTest, RunsOneCycleInTheTutorial)
{
    auto &player = SignIn();
    Start(Mining, 0);
    TutorialState::SetStage(FTUEStage::BeginTutorialStage);
    EXPECT_FALSE(Tasks().ActiveTask) << "the tutorial's stage has changed";

    Start(Mining, 0);
    Clock::Step(3.9);
    EXPECT_TRUE(Tasks().ActiveTask);
    Clock::Step(0.2);
    EXPECT_FALSE(Tasks().ActiveTask);
    ServerCompletes(Mining, 0);
    EXPECT_FALSE(Tasks().ActiveTask);
    EXPECT_EQ(player.Skills.GetExperience(Skill::Mining), 11);

    Start(Mining, 0);
    ServerCompletes(Mining, 0);
    EXPECT_FALSE(Tasks().ActiveTask);
}

TEST_F(TaskManagerTest, ResumesAtLoginIfMaterialsAreLeft)
{
    for (const int logs : {0, 1}) {
        auto snapshot = Snapshot(SamplePlayer({{SpruceLog, logs}, {Gold, 10}}));
        snapshot.SkillingOfflineProgress.emplace().TaskTypeToContinue = Carpentry;
        SignIn(snapshot);
        EXPECT_EQ(Tasks().IsActive(Carpentry, 0), logs > 0);
    }
}

TEST_F(TaskManagerTest, AddsPlunderedItems)
{
    auto &player = SignIn();
    for (const int itemId : {int(SpruceLog), EnemyLoot::Nothing})
        NetworkClient::OnPlunderTaskCompleteMessageReceived(
            CompletePlunderTaskMessage{.ReceivedItemId = itemId, .ReceivedItemAmount = 3},
            TaskDatabase::GetTask(Plundering, 0));
    EXPECT_EQ(player.GetItemAmount(SpruceLog), 3);
    EXPECT_EQ(player.Skills.GetExperience(Skill::Plundering), 52);
}

TEST_F(TaskManagerTest, UnlocksAchievementsOfTasks)
{
    const std::tuple<TaskType, int, std::string> cases[] = {
        {Cooking, 0, ""},
        {Cooking, 7, "earned CookSpecialDish"},
        {Cooking, 8, "earned CookSpecialDish, earned CookPizza"},
        {Smithing, 5, "earned SmithSilverJewelry"},
        {Farming, 5, "earned FarmWatermelon"}};
    for (const auto skill : {Skill::Cooking, Skill::Smithing, Skill::Farming})
        sample.SetLevel(skill, 50);
    SignIn();
    RecordEvents("earned", Achievements::OnEarned);
    for (const auto &[type, taskId, earned] : cases) {
        Start(type, taskId);
        ServerCompletes(type, taskId);
        EXPECT_EQ(TakeEvents(), earned);
    }
}

TEST_F(TaskManagerTest, CalculatesTheEndOfOfflineProgress)
{
    using namespace std::chrono_literals;
    const auto left = [] { return Constants::GetOfflineProgressEndTime().ToUtc() - GameTime::Now(); };
    GameTime::Set(DateTime(2026, 7, 1));
    AddItems({{SpruceLog, 12'000}, {Gold, 1'000'000}});
    sample.Upgrades.Add(UpgradeType::upgrade_offline_progression, 0);
    SignIn();
    EXPECT_EQ(Constants::GetTotalUnlockableOfflineProgressHours(), 12);
    Start(Mining, 0);
    EXPECT_EQ(left(), 9h);
    Start(Carpentry, 0);
    EXPECT_EQ(left(), 10h) << "the limit does not apply";
}

TEST_F(TaskManagerTest, CountsPlundersUntilTheServerRestartsTheTask)
{
    sample.AddItem(Stew, 1);
    const auto &player = SignIn();
    RecordEvents("unlocked", Achievements::OnEarned);
    const auto plunder = [](int itemId, int amount) {
        SignedInPlayer::Receive(
            CompletePlunderTaskMessage{.ReceivedItemId = itemId, .ReceivedItemAmount = amount});
    };
    const auto &run = Tasks().PlunderingResults;
    plunder(Tin, 2);
    SignedInPlayer::Receive(FailPlunderTaskMessage());
    EXPECT_EQ(run.CurrentSessionSuccessfulPlunders + run.CurrentSessionFailedPlunders, 0)
        << "no task is running";

    Start(Plundering, 0);
    Clock::Step(5);
    SignedInPlayer::Receive(FailPlunderTaskMessage());
    EXPECT_NEAR(Tasks().CurrentTaskTimer(), 5, 1e-4) << "a failure does not restart the progress bar";
    plunder(Tin, 3);
    EXPECT_EQ(Tasks().CurrentTaskTimer(), 0);
    plunder(Tin, 1);
    plunder(-5, 1);
    EXPECT_EQ(run.CurrentSessionSuccessfulPlunders, 3);
    EXPECT_EQ(run.CurrentSessionFailedPlunders, 1);
    EXPECT_EQ(run.CurrentSessionExperienceGained, 78);
    EXPECT_EQ(run.FoundItems.At(Tin), 4);
    EXPECT_EQ(player.GetItemAmount(Tin), 6);
    EXPECT_NE(TakeEvents().find("unlocked"), std::string::npos);

    PlayerData::OnLoginDataReloaded(); // The task continues on the server, so the counts must stay.
    EXPECT_EQ(run.CurrentSessionSuccessfulPlunders, 3);
    ServerStarts(Plundering, 0);
    EXPECT_EQ(run.CurrentSessionSuccessfulPlunders, 0);
    EXPECT_TRUE(run.FoundItems.IsEmpty());
}
