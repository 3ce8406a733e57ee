/*
 * Checks the ad boost: its countdown, pausing, replacement by a new boost and the time until the
 * next claim. Each test signs in with a snapshot, moves the clock or delivers server messages, and
 * reads the events recorded since the last TakeEvents. The client counts the time down by itself,
 * but the player's boost ends only with the server's message.
 */
#include "state/account/AdsManager.h"

#include "engine/GameTime.h"
#include "tests/state/PlayerTest.h"

using namespace std::chrono_literals;

namespace
{
constexpr int Hour = 3600;

class AdsManagerTest : public PlayerTest
{
protected:
    AdsManagerTest()
    {
        // Two o'clock leaves 22 hours until midnight, a number that the claim test relies on.
        GameTime::Set(DateTime(2026, 7, 1, 2));
        RecordEvents("changed", AdsManager::OnChanged);
    }
    ~AdsManagerTest() override { GameTime::Reset(); }

    const AdsManager &SignInWith(int seconds, int claims = 0, bool paused = false)
    {
        auto snapshot = Snapshot(sample);
        snapshot.AdBoostedSeconds = seconds;
        snapshot.AdsWatchedToday = std::uint8_t(claims);
        snapshot.AdBoostPaused = paused;
        SignIn(snapshot);
        return game->ads;
    }
};
} // namespace

TEST_F(AdsManagerTest, CountsDownWithoutFramesAndReportsTheEnd)
{
    const auto &ads = SignInWith(Hour);
    Clock::Step(0);
    // A running countdown must not ask for an immediate frame, or an idle client would keep
    // drawing.
    EXPECT_GT(Clock::SecondsUntilNextFrame(), 0);
    // Steps through 3599 seconds in frames of 1/60 second, which leaves 1 of 3600. The tolerance
    // below absorbs the rounding of the many additions.
    for (int frame = 0; frame < 3599 * 60; ++frame)
        Clock::Step(1.0 / 60);
    EXPECT_NEAR(ads.BoostedSeconds(), 1, 0.001);
    EXPECT_TRUE(game->player.HasActiveAdBoost());
    EXPECT_EQ(TakeEvents(), "");

    // Goes one second past the end, so the remaining time has to stop at 0 instead of becoming
    // negative.
    Clock::Step(2);
    EXPECT_EQ(TakeEvents(), "changed");
    EXPECT_EQ(ads.BoostedSeconds(), 0);
    EXPECT_FALSE(ads.HasActiveBoost());
    EXPECT_FALSE(ads.TryGetTimeLeftInAdsBoost());
    EXPECT_TRUE(game->player.HasActiveAdBoost()) << "the server may still complete tasks with the boost";
    game->Receive(AdBoostEndedMessage());
    EXPECT_FALSE(game->player.HasActiveAdBoost());
}

TEST_F(AdsManagerTest, PausedBoostKeepsItsTimeAndHasNoEffect)
{
    const auto &ads = SignInWith(100);
    Clock::Step(40);
    game->Receive(PauseAdBoostToggleMessage());
    EXPECT_EQ(game->Message(), GetLocalizedValue("boost_paused"));
    Clock::Step(500);
    EXPECT_EQ(TakeEvents(), "changed");
    EXPECT_FALSE(ads.HasActiveBoost());
    // 100 seconds minus the 40 before the pause; the 500 paused seconds do not count.
    EXPECT_EQ(ads.TryGetTimeLeftInAdsBoost(), 60s);

    game->Receive(PauseAdBoostToggleMessage());
    EXPECT_EQ(game->Message(), GetLocalizedValue("boost_resumed"));
    // Leaves one second, so the message below ends a boost that is still active.
    Clock::Step(59);
    EXPECT_TRUE(ads.HasActiveBoost());
    game->Receive(AdBoostEndedMessage());
    EXPECT_FALSE(ads.HasActiveBoost());
    Clock::Step(500);
    // One event for resuming and one for the end. The 500 seconds after it must not report the end
    // again.
    EXPECT_EQ(TakeEvents(), "changed, changed");
}

TEST_F(AdsManagerTest, NewBoostReplacesTheTimeAndStaysPaused)
{
    const auto &ads = SignInWith(Hour, 1, true);
    const DateTime start(2026, 7, 1, 1, 59);
    // 750 seconds are shown as 12.5 minutes. They replace the remaining hour instead of being
    // added to it.
    game->Receive(
        AdBoostReceivedMessage{.StartTimeTicks = start.Ticks(), .BoostedSeconds = 750, .BoostsClaimed = 2});
    EXPECT_EQ(game->Message(), GetLocalizedValue("boost_received_message", "12.5"));
    EXPECT_EQ(TakeEvents(), "changed");
    EXPECT_EQ(ads.BoostedSeconds(), 750);
    EXPECT_EQ(ads.AdWatchesToday(), 2);
    EXPECT_EQ(ads.PreviousAdWatchTimeUtc(), start);
    EXPECT_TRUE(ads.BoostPaused());
    // 7675 / 60 is 127.916..., which checks that the minutes are cut to one decimal.
    game->Receive(AdBoostReceivedMessage{.BoostedSeconds = 7675});
    EXPECT_EQ(game->Message(), GetLocalizedValue("boost_received_message", "127.9"));
}

TEST_F(AdsManagerTest, CanClaimAgainWhenTimeHasPassedOrAtMidnight)
{
    // A claim needs at most 15 hours of boost and fewer than 5 claims today. So 15.5 hours wait 30
    // minutes, one second too much waits 1 second, and the fifth claim waits from 02:00 to
    // midnight.
    const std::tuple<int, int, TimeSpan> cases[] = {
        {15 * Hour + Hour / 2, 4, 30min}, {15 * Hour + 1, 0, 1s}, {0, 5, 22h}};
    for (const auto &[seconds, claims, wait] : cases) {
        GameTime::Set(DateTime(2026, 7, 1, 2));
        const auto &ads = SignInWith(seconds, claims);
        EXPECT_EQ(ads.GetTimeUntilAdCanBeWatched(), wait);
        // Stops half a second early, where a claim must still send nothing. The step of one second
        // below then crosses the limit.
        Clock::Step(std::chrono::duration<double>(wait).count() - 0.5);
        ads.WatchAd();
        EXPECT_TRUE(game->sent.IsEmpty());
        EXPECT_EQ(TakeEvents(), "");

        // Stays empty if no event comes. Reading the state inside the handler also proves that
        // claiming is already possible when listeners are told.
        std::optional<bool> couldClaim;
        const auto changes = AdsManager::OnChanged.Subscribe([&] { couldClaim = ads.CanClaimBoost(); });
        Clock::Step(1);
        EXPECT_EQ(couldClaim, true);
        ads.WatchAd();
        game->sent.Take<AdWatchedMessage>();
    }
    // Exactly 15 hours and 4 claims are still within both limits, and a pause does not matter.
    EXPECT_TRUE(SignInWith(15 * Hour, 4, true).CanClaimBoost());
}

TEST_F(AdsManagerTest, AcceptsInvalidNumbersAtLogin)
{
    // One tick below and one above the valid range. Both must give the default date instead of
    // failing the login.
    for (const std::int64_t ticks : {std::int64_t(-1), DateTime::MaxTicks + 1}) {
        auto snapshot = Snapshot(sample);
        snapshot.AdBoostedSeconds = -5;
        snapshot.AdBoostPaused = true;
        snapshot.LastAdWatchedTimestampTicks = ticks;
        SignIn(snapshot);
        EXPECT_EQ(game->ads.BoostedSeconds(), 0);
        EXPECT_EQ(game->ads.PreviousAdWatchTimeUtc(), DateTime());
    }
}
