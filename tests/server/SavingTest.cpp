#include "data/skilling/TaskDatabase.h"
#include "messages/TaskMessages.h"
#include "server/combat/Fights.h"
#include "tests/server/ServerTest.h"

namespace
{
class SavingTest : public ServerTest
{
protected:
    /// Returns how often the saved file changes during this time, in which no requests are sent.
    static int CountWrites(int seconds)
    {
        const auto read = [] { return PersistentData::Read("Practice server/world.json"); };
        int writes = 0;
        for (auto last = read(); seconds > 0; --seconds) {
            Clock::Step(1);
            writes += std::exchange(last, read()) != last;
        }
        return writes;
    }
};
} // namespace

TEST_F(SavingTest, SavesSoonWhatOfflineProgressCannotRestore)
{
    SignIn();
    CountWrites(3);
    client->Send(StartTaskMessage{.TaskType = int(TaskType::Mining)});
    client->Await<TaskStartedMessage>();
    EXPECT_EQ(CountWrites(3), 1) << "she has asked for it";
    EXPECT_LE(CountWrites(50), 1);

    enum { Turkey = 0, Griffin = 5 };
    auto &bo = server->Players.Add("Bo");
    for (auto *player : {&ada, &bo})
        player->SetLevel(Skill::Health, 100);
    const auto fight = [&](const std::vector<Player *> &fighters, int monster) {
        server->Fights.Begin(fighters, TaskDatabase::GetTask(TaskType::Combat, monster));
        CountWrites(3);
        return CountWrites(20);
    };
    EXPECT_GE(fight({&ada, &bo}, Turkey), 4) << "a group's";
    EXPECT_GE(fight({&ada}, Griffin), 4) << "a boss's";
}

TEST_F(SavingTest, NotifiesPlayersWhenSavingFailsAndWorksAgain)
{
    SignIn();
    CountWrites(3);
    PersistentData::Delete("Practice server");
    PersistentData::Write("Practice server", "a file in the place of the folder");
    server->Console.Run("give Ada gold 5");
    EXPECT_EQ(client->Await<ErrorMessage>(1).LocKey, "world_not_saved");
    SignIn();
    EXPECT_EQ(client->Await<ErrorMessage>(1).LocKey, "world_not_saved");

    PersistentData::Delete("Practice server");
    EXPECT_EQ(client->Await<ErrorMessage>(1).LocKey, "world_saved_again");
}
