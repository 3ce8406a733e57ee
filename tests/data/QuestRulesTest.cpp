#include <gtest/gtest.h>

#include "data/quests/QuestLists.h"
#include "data/quests/QuestRules.h"
#include "data/skilling/JobTask.h"
#include "engine/GameTime.h"
#include "server/SampleData.h"

namespace
{
using enum QuestPeriodType;

class QuestRulesTest : public testing::Test
{
protected:
    QuestRulesTest()
    {
        SampleData::Load();
        GameTime::Set(DateTime(2026, 7, 1));
        lists.ByPeriod.Add(Daily, {.End = DateTime(2026, 7, 2)});
        lists.ByPeriod.Add(Weekly, {.End = DateTime(2026, 7, 6)});
    }
    ~QuestRulesTest() override { GameTime::Reset(); }

    static QuestEntryInfo &Quest(QuestType type) { return *QuestDatabase::TryLoadQuestByType(type); }
    NetworkQuestEntry &Add(QuestPeriodType period, QuestType type, int required)
    {
        auto &quests = lists.Find(period)->Quests;
        quests.reserve(10);
        return quests.emplace_back(type, QuestState::InProgress, 0, required);
    }

    QuestLists lists;
};
} // namespace

TEST_F(QuestRulesTest, WeeklyQuestsGiveLargerRewards)
{
    const auto &copper = Quest(QuestType::QuestEasyCopperOre), &boar = Quest(QuestType::QuestCombatKillBear);
    EXPECT_EQ(QuestRules::GetRewardModifier(copper, Daily), 1);
    EXPECT_EQ(QuestRules::GetRewardModifier(copper, Weekly), 4);
    EXPECT_EQ(QuestRules::GetRewardModifier(boar, Weekly), 1) << "it never runs for less";
    EXPECT_EQ(QuestRules::GetPetChance(copper, Daily), 0.5);
    EXPECT_EQ(QuestRules::GetPetChance(copper, Weekly), 4);

    auto fight = boar;
    fight.EnforcedPeriodType = None;
    EXPECT_EQ(QuestRules::GetPetChance(fight, Weekly), 2) << "a fight's is not doubled";
    EXPECT_EQ(QuestRules::GetPetItemIds(fight).size(), 3u);
}

TEST_F(QuestRulesTest, QuestsEndAtMidnightAndOnMondays)
{
    const std::tuple<DateTime, DateTime, DateTime> cases[] = {
        {DateTime(2026, 7, 6, 10), DateTime(2026, 7, 7), DateTime(2026, 7, 13)}, // a Monday
        {DateTime(2026, 7, 12, 10), DateTime(2026, 7, 13), DateTime(2026, 7, 13)},
        {DateTime(2026, 7, 31, 23, 59), DateTime(2026, 8, 1), DateTime(2026, 8, 3)},
    };
    for (const auto &[now, daily, weekly] : cases) {
        EXPECT_EQ(QuestRules::GetNextReset(Daily, now), daily) << now.ToIso();
        EXPECT_EQ(QuestRules::GetNextReset(Weekly, now), weekly) << now.ToIso();
    }
}

TEST_F(QuestRulesTest, QuestsForBarsRequireSmelting)
{
    auto quest = Quest(QuestType::QuestEasyBronzeHelmet);
    EXPECT_EQ(QuestRules::FindTargetTask(quest)->Name, "bronze_helm");
    quest.QuestType = QuestType::QuestEasyBronzeBar;
    EXPECT_EQ(QuestRules::FindTargetTask(quest)->Name, "bronze_bar");
    EXPECT_TRUE(QuestRules::IsTarget(quest, TaskType::Smelting, 0));
    EXPECT_FALSE(QuestRules::IsTarget(quest, TaskType::Smithing, 0));
}

TEST_F(QuestRulesTest, CountsOnlyTheRequiredActions)
{
    constexpr int thornBoar = 2;
    using enum QuestType;
    const auto &copper = Add(Daily, QuestEasyCopperOre, 2),
               &weeklyCopper = Add(Weekly, QuestEasyCopperOre, 9);
    const auto &helm = Add(Daily, QuestEasyBronzeHelmet, 3), &toll = Add(Daily, QuestEasySmallVillage, 1);
    const auto &boar = Add(Weekly, QuestCombatKillBear, 2);
    const auto &blow = Add(Daily, QuestCombatKillGoblinInSingleHit, 2);
    const auto &gem = Add(Weekly, QuestCombatFindRefinedGemstone, 1), &market = Add(Daily, ListItem, 1);

    for (int i = 0; i < 3; ++i)
        EXPECT_TRUE(lists.AddProgress(QuestFilters::RequiresTask(TaskType::Mining, 0)));
    EXPECT_EQ(copper.Completions, 2) << "no more than it asks for";
    EXPECT_EQ(weeklyCopper.Completions, 3) << "each list counts by itself";
    EXPECT_FALSE(lists.AddProgress(QuestFilters::RequiresTask(TaskType::Smelting, 0))) << "a bar is no helm";
    lists.AddProgress(QuestFilters::RequiresTask(TaskType::Smithing, 0), 100);
    EXPECT_EQ(helm.Completions, 3);
    lists.AddProgress(QuestFilters::RequiresTask(TaskType::Plundering, 0), 5);
    EXPECT_EQ(toll.Completions, 5) << "a plunder counts on";

    EXPECT_TRUE(lists.CountsKillsOf(thornBoar));
    EXPECT_FALSE(lists.CountsKillsOf(0)) << "only a single hit is asked for there";
    lists.AddProgress(QuestFilters::RequiresKill(thornBoar), 2);
    EXPECT_EQ(boar.Completions, 2);
    EXPECT_FALSE(lists.CountsKillsOf(thornBoar)) << "it is complete";
    lists.AddProgress(QuestFilters::RequiresKill(0));
    EXPECT_EQ(blow.Completions, 0);
    lists.AddProgress(QuestFilters::RequiresKillInSingleHit(0));
    EXPECT_EQ(blow.Completions, 1);
    EXPECT_FALSE(lists.AddProgress(QuestFilters::RequiresDrop(EnemyLoot::Nothing)));
    lists.AddProgress(QuestFilters::RequiresDrop(225));
    EXPECT_EQ(gem.Completions, 1);
    lists.AddProgress(QuestFilters::OfType(ListItem));
    EXPECT_EQ(market.Completions, 1);

    GameTime::Set(DateTime(2026, 7, 2));
    EXPECT_FALSE(lists.Find(Daily)) << "yesterday's";
    EXPECT_TRUE(lists.Find(Weekly));
}
