#include <limits>

#include "screens/clan/ClanRecruitmentResultPopup.h"
#include "server/clan/Clans.h"
#include "state/account/Achievements.h"
#include "state/leaderboards/LeaderboardAPIManager.h"
#include "tests/stories/leaderboards/LeaderboardStory.h"
#include "ui/popups/Popups.h"

using TopListsStory = LeaderboardStory;

TEST_F(TopListsStory, ShowTheBestOfEachCategory)
{
    Play(ann);
    OpenLeaderboards();
    OpenList(TabOf(Players));
    EXPECT_EQ(Lists().entries.Size(), 100);
    TakeScreenshot("leaderboards-players");
    OpenList(TabOf("mining"));
    EXPECT_EQ(DescribeRow(0), "1 Alfdis: 120 - 200,000,000 (31/12/2024)");
    EXPECT_EQ(DescribeRow(1), "2 Ann: 120 - 150,000,000");
    OpenList(TabOf("boss_kills"));
    EXPECT_EQ(DescribeRow(0).find(" - "), std::string::npos) << "a number of kills has no level";

    OpenList(TabOf(Clans));
    EXPECT_EQ(Lists().entries.Size(), server->Clans.All().size());
    EXPECT_EQ(Lists().entries[0].button.Text(), "Kurohane");
    TakeScreenshot("leaderboards-clans");
    OpenList(TabOf("cooking"));
    OpenList(TabOf("boss_kills"));
    EXPECT_EQ(DescribeRow(0).find(" - "), std::string::npos);
    OpenList(TabOf(Pets));
    EXPECT_EQ(Lists().skillTabs.Size(), 17);
    TakeScreenshot("leaderboards-pets");
    OpenList(TabOf("fishing"));

    const int requestCount = ListRequests();
    OpenList(TabOf(Players));
    OpenList(TabOf("mining"));
    EXPECT_EQ(DescribeRow(1), "2 Ann: 120 - 150,000,000");
    EXPECT_EQ(ListRequests(), requestCount);
}

TEST_F(TopListsStory, OpenProfilesOfPlayersAndClans)
{
    Play(ann);
    OpenLeaderboards();
    for (const auto tab : {Players, Pets, Clans}) {
        OpenList(TabOf(tab));
        const auto name = Lists().entries[0].button.Text();
        OpenProfile(Lists().entries[0].button);
        EXPECT_NE(Profile().title.Text().find(name), std::string::npos);
        EXPECT_EQ(Profile().profile.entries[0].rank.Text(), "1");
        EXPECT_EQ(Profile().recruitmentPage.IsVisible(), tab == Clans);
        if (tab == Clans)
            break;
        Type("\x1b");
        AdvanceTime(0.5);
    }
    Click(Profile().recruitmentPage);
    EXPECT_TRUE(WaitUntil([this] { return Popup<ClanRecruitmentResultPopup>().IsOpen(); }));
}

TEST_F(TopListsStory, FindPlayersByName)
{
    Play(ann);
    OpenLeaderboards();
    OpenList(TabOf(Players));
    int searches = 0;
    const auto unlocks = Achievements::OnEarned.Subscribe(
        [&](AchievementType type) { searches += type == AchievementType::LeaderboardSearch; });

    Click(Lists().search);
    EXPECT_EQ(ProfileRequests(), 1) << "an empty name sends no request";
    Click(Lists().entityName);
    Type("runa\n");
    ASSERT_TRUE(WaitUntil([this] { return Profile().IsOpen(); }));
    EXPECT_EQ(searches, 1);
    EXPECT_EQ(Standing(Profile().profile, "fishing").find(": 20 - ") != std::string::npos, true);
    AdvanceTime(0.5);
    Type("\x1b");
    AdvanceTime(0.5);

    Lists().entityName.Change("  eskil ");
    Click(Lists().search);
    ASSERT_TRUE(WaitUntil([this] { return Profile().IsOpen(); })) << "phone keyboards add a space";
    AdvanceTime(0.5);
    Type("\x1b");
    AdvanceTime(0.5);

    for (const std::string name : {"Nobody", "a/b?c", ".."}) {
        Lists().entityName.Change(name);
        Click(Lists().search);
        EXPECT_NE(NextMessage().find("They might be unranked or not exist."), std::string::npos) << name;
        CloseMessage();
        AdvanceTime(0.5);
    }
    EXPECT_FALSE(Profile().IsActive());
    EXPECT_TRUE(Leaderboards().IsOpen());
    EXPECT_EQ(searches, 2);
}

TEST_F(TopListsStory, CanBeSelectedByKeyboard)
{
    Play(ann);
    OpenLeaderboards();
    OpenList(TabOf(Players));
    ASSERT_TRUE(Input().TabTo(TabOf("boss_kills")));
    Type("\n");
    EXPECT_TRUE(
        WaitUntil([this] { return Lists().entries[0].value.Text().find(" - ") == std::string::npos; }));
}

TEST_F(TopListsStory, ShowTheListSelectedLast)
{
    Play(ann);
    OpenLeaderboards();
    OpenList(TabOf(Players));
    server->WebApi.Delay = 2;
    Click(TabOf("mining"));
    AdvanceTime(1);
    server->WebApi.Delay = 0;
    OpenList(TabOf("cooking"));
    const auto best = DescribeRow(0);
    AdvanceTime(3);
    EXPECT_EQ(DescribeRow(0), best);

    server->WebApi.ForcedStatuses[ListPath] = 500;
    Click(TabOf("fishing"));
    EXPECT_NE(NextMessage().find("Try again in a minute."), std::string::npos);
    CloseMessage();
    EXPECT_EQ(DescribeRow(0), best) << "the rows do not change";
    server->WebApi.ForcedStatuses.clear();
    const int requestCount = ListRequests();
    OpenList(TabOf("mining"));
    EXPECT_EQ(DescribeRow(1), "2 Ann: 120 - 150,000,000");
    EXPECT_EQ(ListRequests(), requestCount) << "the list was loaded in the meantime";

    // Only the profile requested last opens, even if an earlier request is slow or fails.
    for (const int failure : {0, 500}) {
        server->WebApi.Delay = 2;
        if (failure)
            server->WebApi.ForcedStatuses[ProfilePath] = failure;
        const int requestCount = ProfileRequests();
        LeaderboardsEntityPopup::Load("Runa", LeaderboardEntityType::Player);
        EXPECT_TRUE(WaitUntil([&] { return ProfileRequests() > requestCount; }));
        server->WebApi.Delay = 0;
        server->WebApi.ForcedStatuses.clear();
        OpenProfile(Lists().entries[1].button);
        AdvanceTime(3);
        Synchronize();
        EXPECT_NE(Profile().title.Text().find("Ann"), std::string::npos);
        EXPECT_EQ(Message(), "");
        Type("\x1b");
        AdvanceTime(0.5);
    }
}

TEST_F(TopListsStory, ClosedListsOpenNoProfile)
{
    Play(ann);
    for (const bool isPlayer : {true, false}) {
        OpenLeaderboards();
        OpenList(TabOf(Players));
        server->WebApi.Delay = 2;
        Click(Lists().entries[1].button);
        AdvanceTime(0.5);
        if (isPlayer)
            Type("\x1b");
        else
            game->popups.CloseAllActivePopups(); // some server messages close all popups
        AdvanceTime(3);
        Synchronize();
        EXPECT_FALSE(Profile().IsActive());
        server->WebApi.Delay = 0;
    }
}

TEST_F(TopListsStory, AHundredOfTheLongestRowsFit)
{
    Play(ann);
    auto &lists = LeaderboardAPIManager::Instance().CachedTopEntities;
    lists["total_experience/players:default"].assign(
        150, {"Wolfmother-Woods", 2400, 987'654'321'012, 638712846000000000});
    lists["rigour/players:default"] = {{"Ann", 1, 5, std::numeric_limits<std::int64_t>::max()}};
    OpenLeaderboards();
    OpenList(TabOf(Players));
    EXPECT_EQ(Lists().entries.Size(), 100u);
    EXPECT_EQ(DescribeRow(99), "100 Wolfmother-Woods: 2400 - 987,654,321,012 (31/12/2024)");
    TakeScreenshot("leaderboards-longest");
    UsePhone();
    TakeScreenshot("leaderboards-longest-phone");

    Popups::ShowLoading();
    Lists().skillTabs[1].button.click();
    AdvanceTime(0.5);
    EXPECT_EQ(DescribeRow(0), "1 Ann: 1 - 5") << "an invalid date is not shown";
    EXPECT_FALSE(Popup<LoadingPopup>().IsOpen()) << "a cached list must close the loading popup too";
}

TEST_F(TopListsStory, FitAPhone)
{
    Play(ann);
    server->Console.Run("clan-join Ann Lanternkeepers member");
    Synchronize();
    UsePhone();
    Tap(MenuButton().button);
    Tap(Sidebar().leaderboards);
    AwaitStandings();
    TakeScreenshot("leaderboards-own-phone");
    Tap(TabOf(OwnClan));
    AwaitStandings();
    TakeScreenshot("leaderboards-clan-phone");
    for (const auto &[tab, picture] : {std::pair(Players, "players"), {Clans, "clans"}, {Pets, "pets"}}) {
        OpenList(TabOf(tab));
        TakeScreenshot(QString("leaderboards-%1-phone").arg(picture));
    }
    Tap(TabOf("brewing"));
}
