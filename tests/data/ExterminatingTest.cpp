/*
 * Checks the experience for kills, which starts from half the enemy's health, grows with the kills
 * and shrinks for each member as the team gets larger.
 */
#include <gtest/gtest.h>

#include "data/exterminating/ExterminatingDatabase.h"
#include "data/skilling/JobTask.h"

TEST(ExterminatingTest, GivesLessExperiencePerMemberInLargerTeams)
{
    struct Case {
        int Health, Kills, TeamSize, Experience;
    };
    // Halves go to the nearest even number: 12.5 gives 12, 13.5 gives 14 and 0.5 gives 0. A team
    // size of 0 counts as 1. Two fighters get 60 % each, so 175 health gives 87.5 × 0.6 = 52.5 and
    // thus 52.
    for (const auto &[health, kills, teamSize, experience] : {Case{25, 1, 1, 12},
                                                              {27, 1, 1, 14},
                                                              {1, 1, 1, 0},
                                                              {25, 1, 0, 12},
                                                              {50, 1, 2, 15},
                                                              {175, 1, 2, 52},
                                                              {100, 1, 3, 18},
                                                              {1000, 1, 8, 25},
                                                              {20, 3, 1, 30}})
        EXPECT_EQ(ExterminatingDatabase::GetExperience({.EnemyHealth = health}, kills, teamSize), experience)
            << health << " health, " << teamSize << " fighters";
}
