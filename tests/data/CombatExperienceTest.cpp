/*
 * Checks how the damage of a hit is turned into experience for the skills of the chosen combat
 * style, and which loot gives cooking experience. Each hit yields a health gain followed by the
 * gains of the style, and the comparisons depend on that order. Boosts are set on the player or
 * passed as a factor.
 */
#include "data/combat/CombatExperience.h"
#include "data/combat/PlayerCombatCalc.h"

#include <gtest/gtest.h>

#include "data/settings/SettingsDatabase.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using enum AttackStyle;
using enum CombatStyle;

namespace
{
class CombatExperienceTest : public testing::Test
{
protected:
    void SetUp() override { SampleData::Load(); } // for each point of damage, 4 experience and 1 in health

    TestPlayer player;
};
} // namespace

TEST_F(CombatExperienceTest, TrainsTheSkillsOfTheCombatStyle)
{
    using Gains = std::vector<ExperienceGain>;
    // Ten points of damage give 40 experience to share out. Close combat splits Mixed into thirds,
    // magic into halves. None and ApplyAll count as close combat, and an unknown style trains
    // health alone.
    const std::tuple<AttackStyle, CombatStyle, Gains> cases[] = {
        {Slash,
         Mixed,
         {{Skill::Rigour, 40 / 3.0f}, {Skill::Strength, 40 / 3.0f}, {Skill::Defence, 40 / 3.0f}}},
        {None, Accurate, {{Skill::Rigour, 40}}},
        {Stab, Aggressive, {{Skill::Strength, 40}}},
        {ApplyAll, Defensive, {{Skill::Defence, 40}}},
        {Archery, Accurate, {{Skill::Archery, 40}}},
        {Archery, Defensive, {{Skill::Archery, 20}, {Skill::Defence, 20}}},
        {Magic, Mixed, {{Skill::Magic, 20}, {Skill::Defence, 20}}},
        {Slash, CombatStyle(9), {}},
    };
    // Copies each case, because the health gain is inserted into the expected list.
    for (auto [weapon, style, gains] : cases) {
        player.CombatStyles = {{weapon, style}};
        const auto experience = CombatExperience::OfHit(10, weapon, 1, player);
        gains.insert(gains.begin(), {Skill::Health, 10});
        EXPECT_EQ(experience.Gains, gains) << int(weapon) << ' ' << int(style);
        // 40 for the style and 10 for health, even if no skill of the style receives the 40.
        EXPECT_EQ(experience.Total, 50);
    }
    // Includes health: 10 × (4 + 1) × 1.5 = 75.
    EXPECT_EQ(PlayerCombatCalc::GetFullBaseExperienceForCombatHit(10, 1.5f), 75);
    player.Equipped = {SampleItems::Bow};
    EXPECT_EQ(PlayerCombatCalc::GetBaseExperienceForCombatHit(10, 1.5f, player), 30);
}

TEST_F(CombatExperienceTest, RoundsBoostedExperiencePerHit)
{
    player.AdBoost = true; // 25 % more
    player.CombatStyles = {{Magic, Accurate}};
    const auto experience = CombatExperience::OfHit(1, Magic, 0.3f, player);
    // Gains are rounded to one decimal: health 0.3 × 1.25 = 0.375 becomes 0.4, and magic is 4 ×
    // 0.375 = 1.5.
    EXPECT_EQ(experience.Gains, (std::vector<ExperienceGain>{{Skill::Health, 0.4f}, {Skill::Magic, 1.5f}}));
}

TEST_F(CombatExperienceTest, RoastedMeatGivesCookingExperienceFromItsLevel)
{
    constexpr int rawHaunch = 110, haunch = 115;
    // One level short of what the roasted haunch needs. The raw one gives nothing even at level
    // 12.
    player.Levels = {{Skill::Cooking, 11}};
    EXPECT_EQ(CombatExperience::OfLoot(haunch, player), std::nullopt);
    player.Levels = {{Skill::Cooking, 12}};
    EXPECT_EQ(CombatExperience::OfLoot(haunch, player), (ExperienceGain{Skill::Cooking, 25}));
    EXPECT_EQ(CombatExperience::OfLoot(rawHaunch, player), std::nullopt);
}
