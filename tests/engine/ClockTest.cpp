#include <gtest/gtest.h>

#include <thread>

#include "engine/Clock.h"
#include "engine/FrameFlag.h"
#include "engine/GameTime.h"
#include "engine/MainThreadDispatcher.h"
#include "engine/ServerClock.h"

TEST(Clock, NeedsFramesOnlyWhileSomethingWaits)
{
    Clock::Step(3600);
    EXPECT_EQ(Clock::SecondsUntilNextFrame(), std::nullopt);
    {
        const auto subscription = Clock::OnFrame.Subscribe([](double) {});
        EXPECT_EQ(Clock::SecondsUntilNextFrame(), 0);
    }
    Routines routines;
    routines.Start([]() -> Routine<> {
        co_await Clock::Seconds(2);
        co_await Clock::EndOfFrame();
        co_await Clock::Seconds(std::numeric_limits<double>::infinity());
    }());
    EXPECT_DOUBLE_EQ(*Clock::SecondsUntilNextFrame(), 2);
    Clock::Advance(0.5);
    EXPECT_DOUBLE_EQ(*Clock::SecondsUntilNextFrame(), 1.5);
    Clock::Step(1.5);
    EXPECT_EQ(Clock::SecondsUntilNextFrame(), std::nullopt);
}

TEST(Clock, ReportsTheSecondsSinceTheLastFrame)
{
    double seconds = 0;
    Clock::Advance(600);
    const auto subscription = Clock::OnFrame.Subscribe([&](double passed) { seconds = passed; });
    Clock::Advance(0.25);
    Clock::Step(0.5);
    EXPECT_EQ(seconds, 0.75);
    Clock::Step(0.5);
    EXPECT_EQ(seconds, 0.5);
}

TEST(Clock, EndsAFrameThatThrows)
{
    {
        const auto failing = Clock::OnTimeAdvanced.Subscribe([] { throw std::runtime_error("failed"); });
        EXPECT_THROW(Clock::Step(0), std::runtime_error);
    }
    EXPECT_FALSE(FrameFlag::IsInFrame());
}

TEST(Clock, AddsShortTimesWithoutRoundingErrors)
{
    for (int i = 0; i < 1000; ++i) {
        const double end = Clock::Now() + 0.5;
        Clock::Step(0.1);
        Clock::Advance(0.3);
        EXPECT_LT(Clock::Now(), end);
        Clock::Step(0.1);
        ASSERT_GE(Clock::Now(), end);
        Clock::Step(0.0123);
    }
}

TEST(GameTime, AdvancesWithTheFrameClockOnceSet)
{
    GameTime::Set(DateTime(2024, 5, 1, 23, 59, 59));
    Clock::Step(1.5);
    EXPECT_EQ(GameTime::Now().ToIso(), "2024-05-02T00:00:00.5Z");
    GameTime::Reset();
    EXPECT_GT(GameTime::Now(), DateTime(2025, 1, 1));
}

TEST(GameTime, FollowsTheServersClock)
{
    const auto receive = [](int secondsAhead) {
        ServerClock::Synchronize(DateTime::SystemNow() + std::chrono::seconds(secondsAhead));
    };
    const auto expect = [](double ahead, double delay) {
        const std::chrono::duration<double> offset = GameTime::Now() - DateTime::SystemNow(),
                                            measuredDelay = ServerClock::Delay();
        EXPECT_NEAR(offset.count(), ahead, 0.5);
        EXPECT_NEAR(measuredDelay.count(), delay, 0.5);
    };
    receive(-1); // sent one second ago; such a difference is normal latency
    expect(0, 0);
    receive(3600);
    expect(3600, 0);
    receive(3590); // a message that was delayed by 10 seconds, for example because the game was stopped
    expect(3600, 10);
    receive(3600);
    expect(3600, 0);
    ServerClock::Synchronize(DateTime()); // a message without a valid timestamp must be ignored
    expect(3600, 0);
    for (const int set : {-3600, 0}) { // one of the two clocks has been changed by an hour, back and forth
        receive(set);
        expect(set, 0);
    }
}

TEST(MainThreadDispatcher, RunsActionsInOrder)
{
    using namespace MainThreadDispatcher;
    std::string order;
    ExecuteOnMainThread([&] { order += 'a'; });
    EXPECT_EQ(order, "a");

    std::thread([&] {
        ExecuteOnMainThread([&] {
            order += 'b';
            Enqueue([&] { order += 'd'; });
            std::thread([&] { ExecuteOnMainThread([&] { order += 'g'; }); }).join();
        });
        ExecuteOnMainThread([&] { order += 'c'; });
    }).join();
    EXPECT_EQ(order, "a");
    Clock::Step(0.1);
    EXPECT_EQ(order, "abcd");
    EXPECT_EQ(Clock::SecondsUntilNextFrame(), 0);
    Clock::Step(0.1);
    EXPECT_EQ(order, "abcdg");
}

TEST(MainThreadDispatcher, ContinuesInTheNextFrameAfterAnException)
{
    using namespace MainThreadDispatcher;
    std::string order;
    Enqueue([] { throw std::runtime_error("broken work"); });
    Enqueue([&] { order += 'a'; });
    Clock::Step(0.1);
    EXPECT_EQ(order, "");
    Enqueue([&] { order += 'b'; });
    Clock::Step(0.1);
    EXPECT_EQ(order, "ab");
}
