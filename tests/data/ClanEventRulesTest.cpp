/*
 * Pins down the clan event formulas: power from level and boost, the points possible in a
 * minigame, and enemy health by number of participants. The tests of the last two write to the
 * live shared settings before they call a formula. The game data is loaded once for the suite, and
 * the destructor undoes these changes after each test.
 */
#include "data/clanevents/ClanEventRules.h"

#include <gtest/gtest.h>

#include "data/settings/SettingsDatabase.h"
#include "server/SampleData.h"

using namespace ClanEventRules;

namespace
{
class ClanEventRulesTest : public testing::Test
{
protected:
    static void SetUpTestSuite() { SampleData::Load(); }
    /// Restores the settings, because all tests share the same game data.
    ~ClanEventRulesTest() override { settings = originalSettings; }

    // Must stay above originalSettings, which copies the settings through this reference before a
    // test body runs.
    SharedSettings &settings = const_cast<SharedSettings &>(SettingsDatabase::SharedSettings());
    const SharedSettings originalSettings = settings;
};
} // namespace

TEST_F(ClanEventRulesTest, CalculatePowerLikeTheServer)
{
    const struct {
        int Level;
        float Boost;
        int Power;
    } cases[] = {{1, 0, 1},    {60, 0, 30},    {61, 0, 30},   {60, 20, 46},
                 {60, 40, 62}, {120, 40, 125}, {100, 48, 116}};
    for (const auto &[level, boost, power] : cases)
        EXPECT_EQ(CalculateTotalPower(level, boost), power) << level << " with " << boost;
}

TEST_F(ClanEventRulesTest, CalculateMaxPointsFromWholeSeconds)
{
    settings.MinigameDurationMinutes = 10;
    // In 600 seconds, 3000 ms allow 200 attacks at 100 points. 2500 ms count as 2 seconds, so 300
    // attacks. For 7000 ms, 85 attacks end up as 8000 points.
    for (const auto &[interval, points] : {std::pair(3000, 20'000.0F), {2500, 30'000.0F}, {7000, 8000.0F}}) {
        settings.MinigameSkillAttackInterval = interval;
        EXPECT_EQ(GetMaxPointsForEvent(), points) << interval;
    }
    // The loop leaves a maximum of 8000 points, so 4000 are half of it and 80,000 are capped.
    EXPECT_EQ(CalculateRewardPercentage(4000), 50);
    EXPECT_EQ(CalculateRewardPercentage(80'000), 100);
    settings.MinigameSkillAttackInterval = 0;
    EXPECT_EQ(CalculateRewardPercentage(4000), 0);
}

TEST_F(ClanEventRulesTest, ScaleEnemyHealthWithParticipants)
{
    // The first participant adds no boost: 1000 × 3 × (1 + 2 × 0.5) = 6000. The case with 1979
    // would be 1980 on paper and so fixes the rounding.
    const struct {
        int Health, Participants, Boost, Total;
    } cases[] = {
        {1000, 0, 50, 0}, {1000, 1, 50, 1000}, {1000, 3, 50, 6000}, {120, 6, 35, 1979}, {100, 4, 5, 460}};
    for (const auto &[health, participants, boost, total] : cases) {
        settings.HealthBoostPercentagePerParticipantInClanCombatExperienceEvent = boost;
        EXPECT_EQ(CalculateEnemyHealth(health, participants), total);
    }
}
