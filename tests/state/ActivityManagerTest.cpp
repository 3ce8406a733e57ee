#include "messages/CombatMessages.h"
#include "messages/RaidMessages.h"
#include "messages/TaskMessages.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/popups/ConfirmationPopup.h"

TEST(ActivityManagerTest, NamesWhatRunsBeforeThatForWhichHeWaits)
{
    SignedInPlayer game;
    int changes = 0;
    const auto listening = ActivityManager::OnChanged.Subscribe([&] { ++changes; });
    const auto becomes = [&](std::optional<Activity> activity) {
        EXPECT_EQ(ActivityManager::Current(), activity);
        EXPECT_GT(std::exchange(changes, 0), 0);
    };
    game.Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining), .TaskId = 0});
    becomes(Activity::Task);
    game.Receive(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
    becomes(Activity::Task);
    EXPECT_TRUE(ActivityManager::IsIn(Activity::RaidLobby));
    game.tasks.Reset();
    becomes(Activity::RaidLobby);
    game.Receive(LeaveRaidLobbyMessage{.Username = "Ann"});
    becomes(std::nullopt);
}

TEST(ActivityManagerTest, AsksGuestsToRegisterWhenTheyApplyToAGroup)
{
    for (const auto lobby : {Activity::GroupLobby, Activity::RaidLobby}) {
        SignedInPlayer game;
        game.guestMode.UpdateGuestStatus(true, false);
        EXPECT_FALSE(ActivityManager::Apply(lobby, [] { ADD_FAILURE(); }));
        EXPECT_EQ(game.popups.GetPopup<ConfirmationPopup>()->question.Text(),
                  "feature_requires_registration");
    }
}

/// With a slow connection, the player may be in another lobby when the requested task begins.
TEST(ActivityManagerTest, EndsOnlyTheLobbyFromWhichATaskWasAskedFor)
{
    struct Case {
        const char *Name;
        /// Steps: request a task, look at a monster, create or join a group, start the task.
        const char *Way;
        std::optional<Activity> Left;
    };
    const Case cases[] = {
        {"looked at a monster since", "alt", Activity::MonsterLobby},
        {"gathered friends since", "algt", Activity::GroupLobby},
        {"gathered them where he stood", "lagt", Activity::GroupLobby},
        {"left the monster", "lat", std::nullopt},
        {"left his friends", "lgat", std::nullopt},
        {"was let in by friends since", "ajt", Activity::GroupLobby},
        {"was at work before", "lgt", Activity::GroupLobby},
        {"wants another task now", "algtat", std::nullopt},
    };
    for (const auto &[name, way, left] : cases) {
        SCOPED_TRACE(name);
        SignedInPlayer game;
        const std::map<char, std::function<void()>> steps{
            {'a',
             [&] {
                 game.Receive(ReceivePetsInfoMessage()); // Response to the sync request after `CreateTeam`.
                 game.tasks.RequestTask(TaskType::Mining, 0, false);
             }},
            {'l', [&] { game.fight.Setup(TaskDatabase::GetTask(TaskType::Combat, 0)); }},
            {'g', [&] { game.team.CreateTeam(); }},
            {'j',
             [&] {
                 game.Receive(
                     InformNewMemberOfExistinGroupMembersMessage{.ExistingMembers = {{.Username = "Bo"}}});
             }},
            {'t', [&] { game.Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining)}); }}};
        for (const char step : std::string_view(way)) {
            steps.at(step)();
            Clock::Step(1);
        }
        EXPECT_TRUE(ActivityManager::IsIn(Activity::Task));
        EXPECT_EQ(ActivityManager::IsIn(Activity::MonsterLobby), left == Activity::MonsterLobby);
        EXPECT_EQ(ActivityManager::IsIn(Activity::GroupLobby), left == Activity::GroupLobby);
    }
}
