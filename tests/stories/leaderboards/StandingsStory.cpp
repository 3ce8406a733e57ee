#include "messages/ClanMessages.h"
#include "server/clan/Clans.h"
#include "state/skilling/TaskManager.h"
#include "tests/stories/leaderboards/LeaderboardStory.h"

using StandingsStory = LeaderboardStory;

TEST_F(StandingsStory, TheOwnStandingsAreRequestedOncePerSession)
{
    Play(ann);
    OpenLeaderboards();
    auto &own = Leaderboards().playerStandings;
    EXPECT_EQ(Standing(own, "mining"), "2: 120 - 150,000,000");
    EXPECT_EQ(Standing(own, "cooking"), Text("unranked"));
    const auto total = Standing(own, "total_experience");
    EXPECT_TRUE(total.ends_with(": " + std::to_string(ann.GetTotalLevel()) + " - 150,001,093")) << total;
    TakeScreenshot("leaderboards-own");

    CloseLeaderboards();
    OpenLeaderboards();
    EXPECT_EQ(ProfileRequests(), 1);
    EXPECT_EQ(Standing(own, "mining"), "2: 120 - 150,000,000");

    CloseLeaderboards();
    game->popups.CloseAllActivePopups();
    TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
    Synchronize();
    AdvanceTime(4.1);
    Synchronize();
    OpenLeaderboards();
    LogOut();
    EXPECT_EQ(own.entries.Size(), 0);
    ann.Task.reset();
    Play(ann);
    OpenLeaderboards();
    EXPECT_EQ(Standing(own, "mining"), "2: 120 - 150,000,011");
}

TEST_F(StandingsStory, StandingsAreRequestedAgainAfterAnError)
{
    Play(ann);
    server->WebApi.ForcedStatuses = {{ProfilePath, 503}};
    OpenLeaderboards();
    EXPECT_EQ(NextMessage(), Text("api_communication_failed"));
    EXPECT_EQ(Leaderboards().playerStandings.entries.Size(), 0) << "the ranks are not loaded yet";
    CloseMessage();
    server->WebApi.ForcedStatuses.clear();
    Click(TabOf(Players));
    Click(TabOf(Own));
    EXPECT_TRUE(WaitUntil(
        [this] { return Standing(Leaderboards().playerStandings, "mining") == "2: 120 - 150,000,000"; }));
    EXPECT_EQ(ProfileRequests(), 2);
}

TEST_F(StandingsStory, ANewClanReplacesTheClansStandings)
{
    Play(ann);
    OpenLeaderboards();
    auto &clan = Leaderboards().clanStandings;
    Click(TabOf(OwnClan));
    for (const auto &entry : clan.entries)
        EXPECT_EQ(entry.rank.Text(), Text("unranked")) << entry.category.Text();
    EXPECT_EQ(clan.entries.Size(), 22);
    EXPECT_EQ(ProfileRequests(), 1) << "the player's own profile";

    for (const auto *name : {"Lanternkeepers", "Saltbound"}) {
        CloseLeaderboards();
        server->Console.Run("clan-join Ann " + std::string(name) + " member");
        Synchronize();
        OpenLeaderboards();
        Click(TabOf(OwnClan));
        AwaitStandings();
        const auto &guild = server->Clans.Find(name)->Guild;
        const auto standing = Standing(clan, "total_experience");
        EXPECT_NE(standing.find(": " + std::to_string(guild.GetTotalLevel()) + " - "), standing.npos)
            << standing;
        TakeScreenshot("leaderboards-clan");
        NetworkClient::SendData(LeaveGuildMessage{}); // a player can only be in one clan
        Synchronize();
    }
}

TEST_F(StandingsStory, StandingsAreShownEvenIfTheResponseIsLate)
{
    Play(ann);
    server->WebApi.Delay = 7;
    Click(MenuButton().button);
    Click(Sidebar().leaderboards);
    AdvanceTime(6);
    EXPECT_FALSE(Popup<LoadingPopup>().IsOpen()) << "the loading popup closes after a while";
    Type("\x1b"); // closes the leaderboards
    AdvanceTime(2);
    ASSERT_TRUE(WaitUntil(
        [this] { return Standing(Leaderboards().playerStandings, "mining") == "2: 120 - 150,000,000"; }));
}

TEST_F(StandingsStory, AnIronmanIsRankedAmongIronmen)
{
    auto &bob = AddPlayer("Bob");
    ann.GameMode = GameMode::Ironman;
    Play(ann);
    OpenLeaderboards();
    EXPECT_FALSE(TabOf(OwnClan).IsVisible());
    EXPECT_EQ(Standing(Leaderboards().playerStandings, "mining"), "1: 120 - 150,000,000");
    EXPECT_TRUE(Leaderboards().playerStandings.entries[0].ironman.IsVisible());
    TakeScreenshot("leaderboards-ironman");
    OpenList(TabOf(Players));
    EXPECT_EQ(Lists().entries.Size(), 43);
    OpenList(TabOf(Pets));
    EXPECT_EQ(Lists().entries.Size(), 0);
    EXPECT_EQ(NextMessage(), Text("nothing_here_yet"));
    CloseMessage();

    LogOut();
    Play(bob);
    OpenLeaderboards();
    EXPECT_TRUE(TabOf(OwnClan).IsVisible());
    EXPECT_FALSE(Leaderboards().playerStandings.entries[0].ironman.IsVisible());
}
