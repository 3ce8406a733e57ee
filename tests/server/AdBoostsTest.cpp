#include "engine/GameTime.h"
#include "messages/DebugMessages.h"
#include "tests/server/ServerTest.h"

using namespace std::chrono_literals;

namespace
{
constexpr int Hour = 3600;

class AdBoostsTest : public ServerTest
{
protected:
    AdBoostsTest()
    {
        ada.GameMode = GameMode::Default;
        GameTime::Set(DateTime(2026, 7, 1, 23, 59));
    }
    ~AdBoostsTest() override { GameTime::Reset(); }

    /// Finds the player again, because the server may have been restarted since `ada` was set.
    Player &Ada() { return *server->Players.Find("Ada"); }

    LoginDataMessage SignInAgain()
    {
        client.emplace(port);
        client->SignIn(server->Players.IssueTicket(Ada()), server->WebApi.ConfigVersion(), true);
        return client->Receive<LoginDataMessage>();
    }
    AdBoostReceivedMessage Claim()
    {
        client->Send(AdWatchedMessage());
        return client->Receive<AdBoostReceivedMessage>();
    }
    void TogglePause()
    {
        client->Send(PauseAdBoostToggleMessage());
        client->Receive<PauseAdBoostToggleMessage>();
    }
    void ExpectRejected(const AnyMessage auto &request)
    {
        client->Send(request);
        EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::GenericFailure);
    }
};
} // namespace

TEST_F(AdBoostsTest, AddsUpClaimsUntilTheDailyLimit)
{
    SignInAgain();
    EXPECT_EQ(Claim().BoostedSeconds, Hour);
    TogglePause();
    Ada().AdBoost.SecondsLeft = 10.2;
    for (int claims = 2; claims <= 5; ++claims) {
        const auto grant = Claim();
        EXPECT_EQ(grant.BoostsClaimed, claims);
        EXPECT_EQ(grant.BoostedSeconds, (claims - 1) * Hour + 11);
    }
    EXPECT_FALSE(Ada().HasActiveAdBoost()) << "a grant ends no pause";
    ExpectRejected(AdWatchedMessage());
    EXPECT_EQ(SignInAgain().AdsWatchedToday, 5);

    server->Console.Run("boost Ada 60");
    EXPECT_EQ(client->Receive<AdBoostReceivedMessage>().BoostedSeconds, 4 * Hour + 71);

    GameTime::Set(DateTime(2026, 7, 2));
    EXPECT_EQ(SignInAgain().AdsWatchedToday, 0);
    EXPECT_EQ(Claim().BoostsClaimed, 1);
}

TEST_F(AdBoostsTest, StoresAtMostSixteenHours)
{
    ada.AdBoost = {.SecondsLeft = 15 * Hour, .IsPaused = true};
    SignInAgain();
    EXPECT_EQ(Claim().BoostedSeconds, 16 * Hour);
    ExpectRejected(AdWatchedMessage());
    EXPECT_EQ(server->Console.Run("boost Ada 2147483647"), "Ada has 57600 seconds of boost");
    for (const auto *line : {"boost Ada 0", "boost Ada 5m", "boost Ada 5 6"})
        EXPECT_EQ(server->Console.Run(line), "Usage: boost PLAYER [SECONDS]");
}

TEST_F(AdBoostsTest, EndsBeforeTheClientsCountdown)
{
    SignInAgain();
    ExpectRejected(PauseAdBoostToggleMessage());
    server->Console.Run("boost Ada 25");
    Clock::Step(24);
    EXPECT_TRUE(ada.HasActiveAdBoost());
    Clock::Step(0.9);
    EXPECT_FALSE(ada.HasActiveAdBoost());
    EXPECT_EQ(client->Receive<AdBoostReceivedMessage>().BoostedSeconds, 25);
    client->Receive<AdBoostEndedMessage>();
    ExpectRejected(PauseAdBoostToggleMessage());
}

TEST_F(AdBoostsTest, RunsOnlyWhileThePlayerIsOnlineAndItIsNotPaused)
{
    server->Console.Run("boost Ada 1000");
    Clock::Step(5000);
    EXPECT_EQ(SignInAgain().AdBoostedSeconds, 1000);
    Clock::Step(103);
    TogglePause();
    Clock::Step(5000);
    EXPECT_TRUE(SignInAgain().AdBoostPaused);
    TogglePause();
    Clock::Step(103);

    client.reset();
    ASSERT_TRUE(StepUntil([&] { return !server->GameServer.Find(ada); }));
    Clock::Step(5000);
    EXPECT_NEAR(SignInAgain().AdBoostedSeconds, 794, 2);

    server.reset();
    Clock::Step(5000);
    server = std::make_unique<PracticeServer>(port);
    EXPECT_FALSE(Ada().HasActiveAdBoost());
    EXPECT_NEAR(SignInAgain().AdBoostedSeconds, 794, 2);
    EXPECT_TRUE(Ada().HasActiveAdBoost());
}

TEST_F(AdBoostsTest, ThePausedBoostCanBeBlocked)
{
    server->Console.Run("boost Ada 1000");
    SignInAgain();
    server->Console.Run("boost-rest Ada 90");
    TogglePause();
    client->Send(PauseAdBoostToggleMessage());
    EXPECT_NEAR(client->Receive<DailyExperienceResumeFailedMessage>().RemainingTimeMinutes, 90, 1);
    GameTime::Set(GameTime::Now() + 91min);
    TogglePause();
    EXPECT_TRUE(Ada().HasActiveAdBoost());
}

TEST_F(AdBoostsTest, DoesNotBoostOfflineProgress)
{
    ada.TutorialStage = FTUEStage::Completed;
    ada.Task = PlayerTask{TaskType::Mining, 0};
    ada.LastSeen = GameTime::Now() - 1h;
    server->Console.Run("boost Ada 60");
    EXPECT_EQ(SignInAgain().SkillingOfflineProgress.value().OfflineExperiences, std::vector{900 * 11.f});

    // The developer tools can simulate offline time. Its progress is not boosted.
    client->Send(DebugSimulateOfflineProgressionMessage{.Hours = 1});
    EXPECT_EQ(client->Receive<LoginDataMessage>().SkillingOfflineProgress.value().OfflineExperiences,
              std::vector{900 * 11.f});
    EXPECT_TRUE(ada.HasActiveAdBoost());
}
