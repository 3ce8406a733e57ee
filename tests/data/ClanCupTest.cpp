#include "data/clanevents/ClanCup.h"

#include <gtest/gtest.h>

TEST(ClanCup, DerivesBossNamesFromObjectives)
{
    const struct {
        const char *Objective, *Category;
        bool IsRaid;
    } cases[] = {{"GriffinKills", "griffin", false},
                 {"MalignantSpiderSpeed", "malignant_spider", false},
                 {"ReckoningOfTheGodsCompletions", "reckoning_of_the_gods", true},
                 {"GuardiansOfTheCitadelSpeed", "guardians_of_the_citadel", true},
                 {" Old Turkey Kills ", "old turkey", false},
                 {"Kills", "", false}};
    for (const auto &[objective, category, isRaid] : cases) {
        EXPECT_EQ(ClanCup::GetCategoryNameFromCombatObjective(objective), category);
        EXPECT_EQ(ClanCup::IsRaid(category), isRaid) << objective;
    }
}

TEST(ClanCup, HasObjectivesForSkillsAndBosses)
{
    const auto &skills = ClanCup::ObjectivesOf(ObjectiveType::Skilling);
    EXPECT_EQ(skills.size(), 14);
    EXPECT_EQ(skills.front(), "Woodcutting");
    EXPECT_EQ(skills.back(), "Brewing");
    EXPECT_EQ(ClanCup::ObjectivesOf(ObjectiveType::CombatKills).front(), "GriffinKills");
    EXPECT_EQ(ClanCup::ObjectivesOf(ObjectiveType::CombatSpeed).back(), "OtherworldlyGolemSpeed");
}

TEST(ClanCup, EndsOnSundaysAtFourPm)
{
    const DateTime sunday(2026, 12, 27, 16);
    for (const auto &[now, end] : {std::pair(DateTime(2026, 12, 23, 9, 30), sunday),
                                   {DateTime(2026, 12, 27, 15, 59, 59), sunday},
                                   {sunday, DateTime(2027, 1, 3, 16)},
                                   {DateTime(2026, 12, 28), DateTime(2027, 1, 3, 16)}})
        EXPECT_EQ(ClanCup::GetNextWeeklyReset(now), end) << now.ToIso();
}

TEST(ClanCup, GivesCreditsOnlyForRanksInTheTable)
{
    for (const auto &[rank, credits] : {std::pair(-1, 0), {0, 0}, {1, 500}, {3, 100}, {4, 0}, {7, 0}})
        EXPECT_EQ(ClanCup::GetCreditsForRank(rank, {500, 300, 100}), credits) << rank;
}
