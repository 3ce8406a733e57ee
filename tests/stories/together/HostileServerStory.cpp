#include "tests/stories/together/ActivityStory.h"
#include "tests/stories/together/RandomMessages.h"

namespace
{
/// Sends random messages from the server during each activity. The client must keep running.
class HostileServerStory : public ActivityStory, public testing::WithParamInterface<Activity>
{
protected:
    void SetUp() override
    {
        ActivityStory::SetUp();
        SkipSyncCheck("inventory"); // the random messages change it, and the server may report that
        messages.Words = {
            "",       "Ann", "Signe", "Tjark",   "Torvald",      "Lanternkeepers",      "copper_ore",
            "{0} {1", "{}",  "[1]",   "general", NameWithMarkup, std::string(3000, 'W')};
    }

    bool IsSignedIn() const
    {
        return Scenes::ActiveScene() == "Game" && !Scenes::IsChanging() && NetworkClient::IsConnected() &&
               server->GameServer.Find(*server->Players.Find("Ann"));
    }
    /// Signs in again and begins the tested activity. Some of the random messages that the server sends end
    /// the session.
    void BeginAnew()
    {
        ASSERT_TRUE(StepUntil([] { return !Scenes::IsChanging(); }));
        NetworkClient::Disconnect({}, false, true);
        ASSERT_TRUE(StepUntil([] { return !Scenes::IsChanging() && Scenes::ActiveScene() == "MainMenu"; }));
        ASSERT_TRUE(StepUntil([this] { return !server->GameServer.Find(Ann()); }));
        game->popups.CloseAllActivePopups();
        StopBots();
        ASSERT_NO_FATAL_FAILURE(Play(Ann()));
        Begin(GetParam());
        EXPECT_NE(CurrentActivities(), "");
    }
    void Receive(int count)
    {
        for (int i = 0; i < count && IsSignedIn(); ++i) {
            server->GameServer.SendText(*server->GameServer.Find(Ann()), messages.Next());
            if (i % 10 == 9 && TrySynchronize())
                AdvanceTime(0.2);
        }
    }

    RandomMessages messages{std::uint64_t(GetParam())};
};
} // namespace

TEST_P(HostileServerStory, TheClientSurvivesRandomMessages)
{
    Window();
    const int rounds = qEnvironmentVariableIntValue("ROUNDS");
    for (int round = 0; round < std::max(2, rounds) && !HasFailure(); ++round) {
        ASSERT_NO_FATAL_FAILURE(BeginAnew());
        Receive(100);
        ExpectMarkupAsPlainText();
    }
    QuitGame(); // no sync check: the client's state comes from random messages
}

INSTANTIATE_TEST_SUITE_P(During, HostileServerStory,
                         testing::Values(Activity::Task, Activity::Fight, Activity::GroupLobby,
                                         Activity::GroupFight, Activity::ClanEvent, Activity::ClanBossFight,
                                         Activity::RaidLobby, Activity::Raid));
