#include "messages/RaidMessages.h"
#include "messages/TaskMessages.h"
#include "tests/state/SignedInPlayer.h"

TEST(OccupationTest, NamesWhatRunsBeforeThatForWhichHeWaits)
{
    SignedInPlayer game;
    int changes = 0;
    const auto listening = Occupation::OnChanged.Subscribe([&] { ++changes; });
    const auto becomes = [&](std::optional<Activity> activity) {
        EXPECT_EQ(Occupation::Current(), activity);
        EXPECT_GT(std::exchange(changes, 0), 0);
    };
    game.Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining), .TaskId = 0});
    becomes(Activity::Task);
    game.Receive(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
    becomes(Activity::Task);
    EXPECT_TRUE(Occupation::IsIn(Activity::RaidLobby));
    game.tasks.Reset();
    becomes(Activity::RaidLobby);
    game.Receive(LeaveRaidLobbyMessage{.Username = "Ann"});
    becomes(std::nullopt);
}
