/*
 * These tests play Ann against a practice server and read the clan cup popup as she would see it.
 * They plant results in the running cup or force web API failures, then click through the tabs and
 * compare the texts with the server's data. Counting the requests per path shows when a list is
 * reused and when it is loaded again. After a click that loads a list, AwaitWebApi must run before
 * the entries are read, because it waits until the loading popup has closed.
 */
#include "tests/stories/clanevents/CupStory.h"
#include "server/clan/Clans.h"
#include "server/clanevents/ClanCups.h"

#include "base/NumberFormat.h"
#include "data/clanevents/ClanCup.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildManager.h"

TEST_F(CupStory, ShowsTheClansOwnRank)
{
    PlayInAClan();
    server->ClanCups.Running().CountActions("Lanternkeepers", "Fishing", 1'000'000);
    // The remainder is 3,004 milliseconds, because 62 whole minutes (3,720,000) drop out. The
    // popup must therefore show 00:03.004, with leading zeros.
    server->ClanCups.Running().SaveFastestTime("Lanternkeepers", "GriffinSpeed", 3'723'004 % 60'000);
    OpenCup();
    std::string fishing, speed;
    // If no entry matches, the string stays empty and the check below fails. The expected prefix
    // "1,00" leaves room for up to 9,999 actions beyond the million planted here.
    for (auto &entry : OwnPage().entries)
        if (entry.objective.Text() == Text("fishing"))
            fishing = DescribeEntry(entry);
    EXPECT_TRUE(fishing.starts_with("#1 Fishing: 1,00")) << fishing;
    TakeScreenshot("cup-own-skills");

    Click(OwnPage().combat);
    for (auto &entry : OwnPage().entries)
        if (entry.objective.Text() == "Griffin: best time")
            speed = DescribeEntry(entry);
    EXPECT_TRUE(speed.starts_with("#1 Griffin: best time: 00:03.004 (")) << speed;
    EXPECT_TRUE(speed.ends_with(" UTC)")) << speed;
    TakeScreenshot("cup-own-combat");

    // The running cup shows the expected credits. The clan must receive exactly these when the cup ends.
    const auto expectedCredits = OwnPage().cupCredits.Text();
    // The payout is measured as the difference between two balances, because the clan may already
    // own credits.
    const int before = server->Clans.Find("Lanternkeepers")->Guild.ClanCredits;
    server->Console.Run("cup-end");
    const int earned = server->Clans.Find("Lanternkeepers")->Guild.ClanCredits - before;
    EXPECT_GT(earned, 0);
    EXPECT_EQ(expectedCredits, "Clan credits as it stands now: " + NumberFormat::Grouped(earned));
    // The console command changed the balance on the server, and the client's copy is compared
    // only after it has caught up.
    Synchronize();
    EXPECT_EQ(GuildManager::GetOurGuild().ClanCredits, before + earned);

    // The cup that has just ended is now the previous one, so its page must name the same amount,
    // this time as earned.
    Click(OwnPage().previousCup);
    AwaitWebApi();
    EXPECT_EQ(OwnPage().cupCredits.Text(), "Clan credits earned: " + NumberFormat::Grouped(earned));
    EXPECT_EQ(OwnPage().previousCup.Text(), Text("view_current_cup"));
    ExpectSynchronized();
}

TEST_F(CupStory, ShowsZeroCreditsForACupWithoutTheClan)
{
    // The clan is founded after the previous cup, so that cup has no result for it. The label must
    // then show 0 instead of disappearing.
    server->Clans.Add("Gulls", ann);
    Play(ann);
    OpenCup();
    Click(OwnPage().previousCup);
    AwaitWebApi();
    EXPECT_TRUE(OwnPage().cupCredits.IsVisible());
    EXPECT_EQ(OwnPage().cupCredits.Text(), "Clan credits earned: 0");
}

TEST_F(CupStory, RequestsTheStandingsAgainAfterAMinute)
{
    PlayInAClan();
    OpenCup();
    OpenTab(Own);
    // Opening the popup has already loaded the standings. Opening the tab again right away must
    // not add a request.
    EXPECT_EQ(Requests(Standings), 1);
    AdvanceTime(30);
    // The prefix accepts an age of 30 to 39 seconds, since waiting for the web API also takes a
    // little time.
    EXPECT_TRUE(OwnPage().lastDataRetrievalTime.Text().starts_with("As of 3"))
        << "the data is half a minute old";
    // 30 + 31 seconds make the data older than a minute. The request is sent when the tab is
    // opened again.
    AdvanceTime(31);
    OpenTab(Own);
    EXPECT_EQ(Requests(Standings), 2);
    ExpectSynchronized();
}

TEST_F(CupStory, ShowsTheBestClansOfEachObjective)
{
    PlayInAClan();
    // These kills put the Gannets first for the griffin in the running cup only, which later tells
    // the two cups apart.
    server->ClanCups.Running().CountActions("Gannets", "GriffinKills", 5'000);
    OpenCup();
    OpenTab(Top);
    EXPECT_EQ(SelectedObjective(), "Woodcutting");
    EXPECT_FALSE(DropdownOf(ObjectiveType::Skilling).dropdown[0].IsVisible());
    EXPECT_EQ(TopPage().entries.Size(), 10);
    // Text keys such as view_current_cup begin with a small letter, so a capital shows that the
    // entry has a readable name.
    for (auto &kind : Cup().dropdowns)
        for (size_t i = 0; i < kind.dropdown.Size(); ++i)
            EXPECT_TRUE(std::isupper(kind.dropdown[i].Text().front()))
                << kind.dropdown[i].Text() << " is a key";
    TakeScreenshot("cup-top-skills");
    SelectObjective(ObjectiveType::Skilling, "Fishing");
    EXPECT_EQ(SelectedObjective(), "Fishing");
    SelectObjective(ObjectiveType::CombatSpeed, "KronosSpeed");
    EXPECT_EQ(SelectedObjective(), "Kronos");
    EXPECT_NE(TopPage().entries[0].score.Text().find(" UTC)"), std::string::npos);
    TakeScreenshot("cup-top-times");
    SelectObjective(ObjectiveType::CombatKills, "GriffinKills");
    EXPECT_TRUE(DescribeEntry(TopPage().entries[0]).starts_with("#1 Gannets: 5,"));
    TakeScreenshot("cup-top-kills");

    Click(TopPage().previousCup);
    AwaitWebApi();
    // The planted kills belong to the running cup, so the Gannets' score must be gone, while the
    // chosen objective stays the same.
    EXPECT_FALSE(DescribeEntry(TopPage().entries[0]).starts_with("#1 Gannets: 5,"));
    EXPECT_EQ(SelectedObjective(), "Griffin");
    // One reply covers all objectives: the selections above did not cause further requests.
    EXPECT_EQ(Requests("top-clans/current"), 1);

    Click(TopPage().entries[0].objective);
    EXPECT_TRUE(WaitUntil([this] { return Popup<ClanRecruitmentResultPopup>().IsOpen(); }));
    ExpectSynchronized();
}

TEST_F(CupStory, ShowsPastWinners)
{
    PlayInAClan();
    OpenCup();
    OpenTab(Top);
    SelectObjective(ObjectiveType::Skilling, "Fishing");
    OpenTab(Past);
    // The past winners begin with their own selection. The choice of fishing belongs to the best
    // clans and must reappear when that tab is opened again.
    EXPECT_EQ(SelectedObjective(), Text("total_points"));
    EXPECT_EQ(PastPage().entries.Size(), 12);
    TakeScreenshot("cup-past-winners");

    // Requests the results for mining, then those for Kronos. The results for mining arrive last and must be
    // ignored.
    server->WebApi.Delay = 7;
    SelectWithoutWaiting(ObjectiveType::Skilling, "Mining");
    AdvanceTime(5.5); // the loading popup closes after five seconds
    server->WebApi.Delay = 0;
    SelectObjective(ObjectiveType::CombatKills, "KronosKills");
    // At least 5.5 + 3 = 8.5 seconds have now passed since mining was requested, so its reply,
    // delayed by 7 seconds, has arrived.
    AdvanceTime(3);
    AwaitWebApi();
    EXPECT_EQ(SelectedObjective(), "Kronos");
    // The drop-down would say Kronos even if the late reply had replaced the list. Only the icon
    // of an entry shows whose results are listed.
    EXPECT_EQ(PastPage().entries[0].objective.Icon(), "Combat/kronos");
    const int requestCount = Requests(LootReceivers);
    // The late mining reply was not shown, but it was kept, so selecting mining now needs no
    // request.
    SelectObjective(ObjectiveType::Skilling, "Mining");
    EXPECT_EQ(PastPage().entries[0].objective.Icon(), "SkillTaskIcons/Mining");
    EXPECT_EQ(Requests(LootReceivers), requestCount) << "each list is requested only once";
    // A week later the stored lists are out of date, and even the Kronos list, which was loaded
    // before, must be requested again.
    GameTime::Set(GameTime::Now() + std::chrono::weeks(1));
    SelectObjective(ObjectiveType::CombatKills, "KronosKills");
    EXPECT_EQ(Requests(LootReceivers), requestCount + 1) << "another cup has ended";

    OpenTab(Top);
    EXPECT_EQ(SelectedObjective(), "Fishing");
    // This is the Escape key, which closes the popup. The pause lets it disappear before it is
    // opened again.
    Type("\x1b");
    AdvanceTime(0.5);
    OpenCup();
    EXPECT_TRUE(TopPage().IsActive()) << "the tab that was open last is shown";
    EXPECT_EQ(SelectedObjective(), "Fishing");
    ExpectSynchronized();
}

TEST_F(CupStory, OpensTheBestClansForAPlayerWithoutAClan)
{
    Play(ann);
    OpenCup();
    EXPECT_TRUE(TopPage().IsActive());
    EXPECT_EQ(TopPage().entries.Size(), 10);
    EXPECT_EQ(Requests("top-clans/current"), 1);
    OpenTab(Own);
    EXPECT_EQ(NextMessage(), Text("player_not_in_a_guild"));
    CloseMessage();
    // The refused tab must not stay selected: the popup remains on the best clans.
    EXPECT_TRUE(TopPage().IsActive());

    Click(Cup().info);
    AdvanceTime(0.3);
    EXPECT_TRUE(Popup<ClanCupInfoPopup>().clanCreditRewards.Text().starts_with("#1: 300<br>#2: 200<br>"));
    EXPECT_TRUE(Popup<ClanCupInfoPopup>().clanCupWillEnd.Text().starts_with("The cup ends in "));
    ExpectSynchronized();
}

TEST_F(CupStory, OpensTheBestClansWhenTheOwnClanIsDeleted)
{
    PlayInAClan();
    OpenCup();
    EXPECT_TRUE(OwnPage().IsActive());
    NetworkClient::SendData(LeaveGuildMessage());
    // The popup stays open while Ann leaves her clan, and must change tabs by itself once the
    // client learns of it.
    EXPECT_TRUE(WaitUntil([this] { return TopPage().IsActive(); }));
    AwaitWebApi();
    EXPECT_EQ(TopPage().entries.Size(), 10);
    ExpectSynchronized();
}

TEST_F(CupStory, ReturnsToThePreviousListWhenARequestFails)
{
    PlayInAClan();
    OpenCup();
    OpenTab(Top);
    const auto best = DescribeEntry(TopPage().entries[0]);
    server->WebApi.ForcedStatuses["/ClanCup/top-clans/previous"] = 500;
    Click(TopPage().previousCup);
    EXPECT_EQ(NextMessage(), Text("clan_cup_standings_api_fail"));
    CloseMessage();
    AwaitWebApi();
    // After the failure the button must offer the previous cup again, because the list on screen
    // is still that of the running cup.
    EXPECT_EQ(TopPage().previousCup.Text(), Text("view_previous_cup"));
    EXPECT_EQ(DescribeEntry(TopPage().entries[0]), best);

    server->WebApi.ForcedStatuses["/ClanCup/standings/{clan}"] = 500;
    // Standings younger than a minute would be shown without a request, and the forced failure
    // would never occur.
    AdvanceTime(61);
    OpenTab(Own);
    EXPECT_EQ(NextMessage(), Text("clan_cup_standings_api_fail"));
    CloseMessage();
    AwaitWebApi();
    // With no standings to show, the popup goes back to the tab that was open before, with its
    // list and selection intact.
    EXPECT_TRUE(TopPage().IsActive());
    EXPECT_EQ(TopPage().entries.Size(), 10);
    EXPECT_EQ(SelectedObjective(), "Woodcutting");
    ExpectSynchronized();
}

TEST_F(CupStory, FitsAPhone)
{
    PlayInAClan();
    UsePhone();
    OpenCup();
    TakeScreenshot("cup-own-phone");
    Tap(OwnPage().combat);
    TakeScreenshot("cup-own-combat-phone");
    // OpenTab clicks with the mouse, so on the phone the tabs are tapped and awaited step by step.
    Tap(TabOf(Top));
    AwaitWebApi();
    TakeScreenshot("cup-top-phone");
    Tap(TabOf(Past));
    AwaitWebApi();
    TakeScreenshot("cup-past-phone");
    ExpectSynchronized();
}
