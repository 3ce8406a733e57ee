/*
 * Checks that the header follows the player's damage and experience, with a clock step before the
 * changed texts are read.
 */
#include "screens/player/PlayerHeader.h"

#include <gtest/gtest.h>

#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"

TEST(PlayerHeader, ShowsCurrentLevelsAndHealth)
{
    UseEnglish();
    SignedInPlayer game;
    PlayerHeader header(nullptr);
    header.SetActive(true);
    EXPECT_EQ(header.name.Text(), "Ann");
    EXPECT_EQ(header.totalLevel.Text(), "Total level: 29 / 2,400");

    game.player.ApplyDamage(4, false);
    Clock::Step(0.01);
    EXPECT_EQ(header.health.Text(), "6 / 10");
    EXPECT_EQ(header.health.Value(), 0.6);

    // The header also shows a skill's maximum level, 120, for which `OnLevelUp` is not raised.
    game.player.Skills.AddExperience(Skill::Health, 2e8f, false);
    // Health rises from level 10 to 120, which lifts the total by 110, from 29 to 139. The current
    // health stays at 6.
    Clock::Step(0.01);
    EXPECT_EQ(header.totalLevel.Text(), "Total level: 139 / 2,400");
    EXPECT_EQ(header.health.Text(), "6 / 120");
}
