#include "server/clanevents/ClanCups.h"

#include "engine/GameTime.h"
#include "messages/ItemMessages.h"
#include "tests/server/ServerTest.h"

using namespace std::chrono_literals;

namespace
{
class ClanCupsTest : public ServerTest
{
protected:
    ClanCupsTest()
    {
        GameTime::Set(Wednesday);
        server->Clans.Add("Owls", ada);
        SignIn();
        client->Synchronize();
    }
    ~ClanCupsTest() override { GameTime::Reset(); }

    /// Sets the computer's clock. Then lets an hour pass, because the server checks the clock only from time
    /// to time.
    void SetClock(DateTime time)
    {
        GameTime::Set(time);
        for (int i = 0; i < 61; ++i)
            Clock::Step(60);
        client->Synchronize();
    }
    ClanCups &Cups() { return server->ClanCups; }
    int Credits() { return server->Clans.Find("Owls")->Guild.ClanCredits; }
    /// Returns the credits of a sample clan without real players.
    int GetSampleClanCredits() { return server->Clans.Find("Lanternkeepers")->Guild.ClanCredits; }

    /// Returns the credits that the sample clan should get for its ranks in a cup.
    int GetExpectedCredits(const CupWeek &week)
    {
        int credits = 0;
        for (const auto kind : ObjectiveTypes)
            for (const auto &objective : ClanCup::ObjectivesOf(kind))
                for (const auto &clan : week.Rank(objective, server->Clans.All(), GameMode::Default))
                    if (clan.Name == "Lanternkeepers")
                        credits += ClanCup::GetCreditsForRank(clan.Rank,
                                                              ClanCup::GetCreditRewards(GameMode::Default));
        return credits;
    }

    const DateTime Wednesday{2026, 7, 1, 12}, Sunday{2026, 7, 5, 16};
};
} // namespace

TEST_F(ClanCupsTest, PayOnlyTheLastCupAfterALongAbsence)
{
    const auto play = [this] { Cups().Running().CountActions("Owls", "Mining", 1'000'000); };
    play();
    const int before = Credits(), othersBefore = GetSampleClanCredits();
    server->Console.Run("cup-end");
    const int prize = Credits() - before, othersPrize = GetSampleClanCredits() - othersBefore;
    ASSERT_GT(prize, 0);
    ASSERT_GT(othersPrize, 0);

    play();
    SetClock(Wednesday + 24h * 364);
    EXPECT_EQ(Credits() - before, 2 * prize);
    EXPECT_LT(GetSampleClanCredits() - othersBefore, 4 * othersPrize) << "one cup, and not 52";
}

TEST_F(ClanCupsTest, PayTheLastCupThatNobodyPlayed)
{
    const int before = GetSampleClanCredits();
    const size_t first = Cups().Weeks().size() - 1;
    SetClock(Wednesday + 24h * 28);
    EXPECT_EQ(GetSampleClanCredits() - before,
              GetExpectedCredits(Cups().Weeks()[first]) + GetExpectedCredits(Cups().Previous()));
}

TEST_F(ClanCupsTest, EndThisSundayAfterTheClockWasWeeksAhead)
{
    for (const int days : {12, 19}) {
        SetClock(Wednesday + 24h * days);
        Cups().Running().CountActions("Owls", "Mining", 1'000'000);
    }
    SetClock(Wednesday + 2h);
    EXPECT_EQ(Cups().Running().End, Sunday);
    const int before = Credits();
    SetClock(Sunday - 30min);
    EXPECT_GT(Credits(), before);
    EXPECT_EQ(Cups().Running().End, Sunday + 24h * 7);
}

TEST_F(ClanCupsTest, EndThisSundayAfterTheClockWasAWeekAhead)
{
    SetClock(Wednesday + 24h * 7);
    SetClock(Wednesday + 2h);
    Cups().Running().CountActions("Owls", "Mining", 1'000'000);
    const int before = Credits();
    SetClock(Sunday - 30min);
    EXPECT_GT(Credits(), before);
    EXPECT_EQ(Cups().Running().End, Sunday + 24h * 7);
}

TEST_F(ClanCupsTest, KeepResultsWhileTheClockIsBehind)
{
    for (int week = 0; week < 3; ++week) {
        SetClock(Wednesday + 24h * 7 * week);
        Cups().Running().CountActions("Owls", "Mining", 5);
    }
    const auto weeks = Cups().Weeks().size();
    const int credits = Credits();
    for (const int daysBehind : {5, 400}) {
        SetClock(Wednesday + 24h * (14 - daysBehind));
        Cups().Running().CountActions("Owls", "Mining", 1);
        SetClock(Wednesday + 24h * 14 + 3h);
    }
    EXPECT_EQ(Cups().Running().End, Sunday + 24h * 14);
    EXPECT_EQ(Cups().Running().ByClan.At("Owls").At("Mining").Amount, 7);
    EXPECT_EQ(Cups().Previous().ByClan.At("Owls").At("Mining").Amount, 5);
    EXPECT_EQ(Cups().Weeks().size(), weeks);
    EXPECT_EQ(Credits(), credits);
}

TEST_F(ClanCupsTest, RemoveTheResultsOfADeletedClan)
{
    Cups().Running().CountActions("Owls", "Mining", 5);
    server->Clans.Delete(*server->Clans.Find("Owls"));
    server->Clans.Add("Owls", ada);
    EXPECT_FALSE(Cups().Running().ByClan.Contains("Owls"));
}

TEST_F(ClanCupsTest, CountScrolls)
{
    constexpr int scroll = 436;
    for (const auto skill : {Skill::Enchanting, Skill::Magic})
        ada.SetLevel(skill, 60);
    ada.AddItem(scroll, 2);
    for (int i = 0; i < 2; ++i)
        client->Send(EnchantItemMessage{.ScrollItemId = scroll});
    client->Synchronize();
    EXPECT_EQ(Cups().Running().ByClan.At("Owls").At("Enchanting").Amount, 2);
}
