/*
 * Checks that several requests before a clock step run the work once, in that step, and that
 * destroying the object cancels a pending request.
 */
#include "engine/OncePerFrame.h"

#include <gtest/gtest.h>

TEST(OncePerFrame, RunsOncePerFrameAndNotAfterDestruction)
{
    int done = 0;
    std::optional<OncePerFrame> work(std::in_place, [&] { ++done; });

    work->Request();
    work->Request();
    EXPECT_EQ(done, 0);
    Clock::Step(0.01);
    // Without a new request, a further frame must not repeat the work.
    Clock::Step(0.01);
    EXPECT_EQ(done, 1);

    work->Request();
    Clock::Step(0.01);
    EXPECT_EQ(done, 2);

    work->Request();
    work.reset();
    Clock::Step(0.01);
    EXPECT_EQ(done, 2);
}
