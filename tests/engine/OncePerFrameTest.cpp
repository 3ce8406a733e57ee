#include "engine/OncePerFrame.h"

#include <gtest/gtest.h>

TEST(OncePerFrame, WorksOnceForAllRequestsOfAFrameAndNotAfterItsEnd)
{
    int done = 0;
    std::optional<OncePerFrame> work(std::in_place, [&] { ++done; });
    Event<int> changed;
    const auto subscription = changed.Subscribe(work->Handler());

    changed(1);
    changed(2);
    EXPECT_EQ(done, 0);
    Clock::Step(0.01);
    Clock::Step(0.01);
    EXPECT_EQ(done, 1);

    changed(3);
    Clock::Step(0.01);
    EXPECT_EQ(done, 2);

    changed(4);
    work.reset();
    Clock::Step(0.01);
    EXPECT_EQ(done, 2);
}
