#include "data/skilling/LevelProgress.h"

#include <gtest/gtest.h>

#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"

TEST(LevelProgressTest, FillsFromOneLevelToTheNextAndStaysFullAtTheHighest)
{
    SettingsDatabase::Initialize(SharedSettings{.MaxSkillLevel = 4}, ClientSettings());
    SkillManager::SetLevelExperienceRequirements();
    const std::pair<double, LevelProgress> cases[] = {
        {0, {1, 75, 0}}, {75, {2, 151, 0}}, {94, {2, 151, 0.25f}}, {227, {4, 227, 1}}, {1e9, {4, 227, 1}},
    };
    for (const auto &[experience, expected] : cases) {
        SCOPED_TRACE(experience);
        const LevelProgress progress = LevelProgress::Of(experience);
        EXPECT_EQ(progress.Level, expected.Level);
        EXPECT_EQ(progress.NextLevelExperience, expected.NextLevelExperience);
        EXPECT_EQ(progress.Fraction, expected.Fraction);
    }
}
