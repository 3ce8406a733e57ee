#include "base/Random.h"

#include <gtest/gtest.h>

#include <set>

TEST(Random, RollsWithinTheBounds)
{
    Random random(1);
    std::set<int> rolled;
    for (int i = 0; i < 1000; ++i) {
        rolled.insert(random.Next(-2, 3));
        const double chance = random.NextDouble();
        EXPECT_TRUE(chance >= 0 && chance < 1);
    }
    EXPECT_EQ(rolled, (std::set{-2, -1, 0, 1, 2}));
    EXPECT_EQ(random.Next(5, 5), 5);
    EXPECT_EQ(random.Next(5, 1), 5);
    EXPECT_EQ(random.Next(0), 0);
}

TEST(Random, TheSameSeedGivesTheSameRolls)
{
    Random first(7), second(7);
    for (int i = 0; i < 10; ++i)
        EXPECT_EQ(first.Next(1'000'000), second.Next(1'000'000));
}
