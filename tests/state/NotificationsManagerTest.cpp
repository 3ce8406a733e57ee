#include "state/account/NotificationsManager.h"

#include "data/quests/QuestDatabase.h"
#include "engine/Preferences.h"
#include "engine/ServerClock.h"
#include "messages/TaskMessages.h"
#include "state/player/Constants.h"
#include "tests/LogLines.h"
#include "tests/RecordedNotifications.h"
#include "tests/state/PlayerTest.h"

using enum NotificationType;

namespace
{
class NotificationsManagerTest : public PlayerTest
{
protected:
    NotificationsManagerTest() { GameTime::Set(DateTime(2026, 7, 1, 2)); }
    ~NotificationsManagerTest() override
    {
        GameTime::Reset();
        Preferences::DeleteAll();
    }

    static void Start(TaskType type, int taskId)
    {
        NetworkClient::OnTaskStartedMessageReceived(
            TaskStartedMessage{.TaskType = int(type), .TaskId = taskId});
    }

    RecordedNotifications device;
};

constexpr auto Reminders = "retention_channel 24, retention_channel 72, retention_channel 168";
} // namespace

TEST_F(NotificationsManagerTest, SchedulesRemindersAtTheFirstLogin)
{
    device.Scheduled = {{.Group = "retention_channel"}, {.Group = "Ann"}, {.Group = "Bo"}};
    SignIn();
    EXPECT_EQ(device.Scheduled.front().Group, "Bo"); // Notifications of other accounts stay.
    device.Scheduled.erase(device.Scheduled.begin());
    EXPECT_EQ(device.Summary(), Reminders);

    GameTime::Set(GameTime::Now() + std::chrono::hours(1));
    SignIn();
    EXPECT_EQ(device.Summary(), "retention_channel 23, retention_channel 71, retention_channel 167");
}

TEST_F(NotificationsManagerTest, ReportsTheEndOfTheLatestTask)
{
    sample.Username = "<b>Tom & Jo";
    sample.AddItem(Ore, 3600);
    sample.AddItem(Tin, 3600);
    SignIn();
    device.Scheduled.clear();
    device.Changes = 0;

    Start(TaskType::Mining, 0);
    EXPECT_EQ(device.Summary(), "<b>Tom & Jo " + std::to_string(Constants::GetOfflineProgressLimit()));
    EXPECT_EQ(device.Changes, 1) << "each change writes a file";
    const auto message = device.Scheduled.at(0).Body;
    EXPECT_TRUE(message.starts_with("<b>Tom & Jo has worked")) << message;
    EXPECT_TRUE(message.ends_with("Mining: Copper ore")) << message;

    Start(TaskType::Smelting, 0);
    ASSERT_EQ(device.Scheduled.size(), 1);
    EXPECT_EQ(device.Scheduled[0].Title, "Work has ended");
    EXPECT_EQ(device.Scheduled[0].Due, Constants::GetOfflineProgressEndTime().ToUtc());
    EXPECT_EQ(device.Dismissals, 1);

    game->player.UpdateUsername("Tim");
    EXPECT_EQ(device.Scheduled.at(0).Group, "Tim");
    EXPECT_TRUE(device.Scheduled[0].Body.starts_with("Tim rests")) << device.Scheduled[0].Body;
    Start(TaskType::Mining, 0);
    EXPECT_EQ(device.Scheduled.size(), 1);
}

/// The device shows notifications according to its own clock, which can differ from the server's.
TEST_F(NotificationsManagerTest, ConvertsServerTimeToTheSystemClock)
{
    ServerClock::Synchronize(DateTime::SystemNow() + std::chrono::hours(1));
    SignIn();
    EXPECT_EQ(device.Summary(), "retention_channel 23, retention_channel 71, retention_channel 167");
    ServerClock::Synchronize(DateTime::SystemNow()); // Restores the clock for the next test.
}

TEST_F(NotificationsManagerTest, UpdatesTheNotificationWhenTheTaskChanges)
{
    sample.AddItem(Ore, 3600);
    sample.AddItem(Tin, 3600);
    SignIn();
    device.Scheduled.clear();
    const auto leaveGameOpen = [](int hours) {
        for (int minutes = 0; minutes < hours * 60; minutes += 10) {
            GameTime::Set(GameTime::Now() + std::chrono::minutes(10));
            Clock::Step(600);
        }
    };

    Start(TaskType::Mining, 0);
    leaveGameOpen(9);
    EXPECT_EQ(device.Summary(), "Ann 8") << "the task continues while the player is online";
    game->tasks.Reset(); // Called when a fight begins.
    Clock::Step(0.1);
    EXPECT_EQ(device.Summary(), "");

    Start(TaskType::Smelting, 0);
    EXPECT_EQ(device.Summary(), "Ann 4");
    Start(TaskType::Mining, 0);
    EXPECT_EQ(device.Summary(), "Ann 8");
    game->Receive(ReceiveQuestsMessage{
        .DailyQuests = {{QuestType::QuestEasyCopperOre, QuestState::InProgress, 0, 8}},
        .QuestPlayerAction = std::uint8_t(QuestPlayerAction::ReturnToTaskAfterCompletion),
        .OriginalTaskType = std::uint8_t(TaskType::Smelting)});
    EXPECT_EQ(device.Summary(), "Ann 4") << "the player returns to smelting after the quest";

    Start(TaskType::Smelting, 0);
    game->player.Inventory.RemoveItem(GetItem(Tin), 3600);
    Clock::Step(0.1);
    EXPECT_EQ(device.Summary(), "Ann 4") << "also if the materials run out sooner than expected";
}

TEST_F(NotificationsManagerTest, NamesTheQuestAfterWhichThePlayerIsIdle)
{
    SignIn();
    device.Scheduled.clear();
    Start(TaskType::Mining, 0);
    game->Receive(ReceiveQuestsMessage{
        .DailyQuests = {{QuestType::QuestEasyCopperOre, QuestState::InProgress, 0, 8}},
        .QuestPlayerAction = std::uint8_t(QuestPlayerAction::ReturnToTaskAfterCompletion)});
    ASSERT_EQ(device.Scheduled.size(), 1);
    const auto title = QuestDatabase::TryLoadQuestByType(QuestType::QuestEasyCopperOre)->TitleLocKey;
    EXPECT_EQ(device.Scheduled[0].Body, GetLocalizedValue("quest_completed", GetLocalizedValue(title)));
    EXPECT_EQ(device.Scheduled[0].Due, Constants::GetOfflineProgressEndTime().ToUtc());
}

TEST_F(NotificationsManagerTest, PredictsTheLastTaskOfAllQuests)
{
    using enum QuestPlayerAction;
    constexpr auto ore = QuestType::QuestEasyCopperOre, planks = QuestType::QuestEasySprucePlank,
                   arrows = QuestType::QuestEasyBronzeArrow;
    sample.AddItem(SpruceLog, 8);
    sample.AddItem(BronzeBar, 1); // too few for the arrows
    sample.Gold = 1000;
    SignIn();
    const auto planksTitle = GetLocalizedValue(QuestDatabase::TryLoadQuestByType(planks)->TitleLocKey);
    const struct {
        TaskType Running;
        int TaskId;
        QuestPlayerAction Choice;
        TaskType Before;
        std::string Message;
    } cases[] = {
        {TaskType::Carpentry, 0, AutoComplete, TaskType::None, "Mining: Copper ore"},
        {TaskType::Mining, 0, AutoComplete, TaskType::None, "Mining: Copper ore"},
        {TaskType::Carpentry, 0, ReturnToTaskAfterCompletion, TaskType::None, planksTitle},
        {TaskType::Crafting, 2, ReturnToTaskAfterCompletion, TaskType::Mining, "Mining: Copper ore"},
        {TaskType::Crafting, 2, ReturnToTaskAfterCompletion, TaskType::None, "out of materials"},
    };
    for (const auto &[running, taskId, choice, before, message] : cases) {
        SCOPED_TRACE(EnumName(running) + ", then " + message);
        Start(running, taskId);
        game->Receive(ReceiveQuestsMessage{.DailyQuests = {{ore, QuestState::InProgress, 0, 8},
                                                           {planks, QuestState::InProgress, 0, 8},
                                                           {arrows, QuestState::InProgress, 0, 8}},
                                           .QuestPlayerAction = std::uint8_t(choice),
                                           .OriginalTaskType = std::uint8_t(before)});
        const auto &text = device.Scheduled.back().Body;
        EXPECT_NE(text.find(message), std::string::npos) << text;
    }
}

TEST_F(NotificationsManagerTest, SchedulesNothingForADisabledType)
{
    SignIn();
    device.Scheduled.push_back({.Group = "Bo"});
    NotificationsManager::SetEnabled(OfflineProgress, false);
    EXPECT_EQ(Preferences::GetInt("offlineProgressNotificiations", -1), 0);
    EXPECT_EQ(device.Summary(), Reminders);
    Start(TaskType::Mining, 0);
    EXPECT_EQ(device.Summary(), Reminders);

    NotificationsManager::SetEnabled(OfflineProgress, true);
    NotificationsManager::SetEnabled(RetentionReminder, false);
    EXPECT_EQ(device.Summary(), "");
    device.HasPlayerSignedIn = false;
    SignIn();
    EXPECT_EQ(device.Summary(), "");
}

TEST_F(NotificationsManagerTest, DoesNothingOnADeviceWithoutNotifications)
{
    const LogLines log;
    device.IsAvailable = false;
    SignIn();
    Start(TaskType::Mining, 0);
    NotificationsManager::SetEnabled(RetentionReminder, false);
    EXPECT_EQ(device.Changes + device.Dismissals, 0);
    EXPECT_EQ(log.Count("Scheduling notification: Time for a new task"), 1);
}
