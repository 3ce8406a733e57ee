/*
 * Runs the game's rules with small, hand-made players, tasks and settings and compares the results
 * with exact numbers, so that another rounding or order of steps fails. The rules read static
 * databases, which the tests share. The fixture therefore loads the sample data before each test,
 * and a test then replaces just the part it needs, at times with a local object that it goes on
 * changing. Some expected numbers, such as those of pets and assignments, come from the sample
 * data and have to change with it.
 */
#include <gtest/gtest.h>

#include "data/clanevents/ClanBossDatabase.h"
#include "data/combat/WeightedItemLoot.h"
#include "data/exterminating/ExterminatingDatabase.h"
#include "data/holiday/HolidayEventDatabase.h"
#include "data/items/ItemDatabase.h"
#include "data/pets/PetDatabase.h"
#include "data/player/BoostManager.h"
#include "data/player/UpgradeDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "server/SampleData.h"
#include "tests/LogLines.h"
#include "tests/data/TestPlayer.h"

// Loading in SetUp replaces what an earlier test has put into the databases. Resetting the time in
// TearDown keeps a date set by one test from reaching the next.
class RulesTest : public testing::Test
{
protected:
    void SetUp() override { SampleData::Load(); }
    void TearDown() override { GameTime::Reset(); }
};

TEST_F(RulesTest, CalculatesTheLevelTable)
{
    // The level table is built from the maximum level in the settings, so they must be initialized
    // first.
    SettingsDatabase::Initialize(SharedSettings{.MaxSkillLevel = 120}, ClientSettings());
    SkillManager::SetLevelExperienceRequirements();
    // The index is the level itself, so 120 levels need the entries 0 to 120.
    ASSERT_EQ(SkillManager::EXP_TABLE.size(), 121u);
    const std::vector first = {0,   0,   75,  151,  227,  303,  380,  531,
                               683, 836, 988, 1141, 1294, 1447, 1751, 2054};
    EXPECT_EQ(std::vector(SkillManager::EXP_TABLE.begin(), SkillManager::EXP_TABLE.begin() + 16), first);
    EXPECT_EQ(SkillManager::GetExperienceForLevel(50), 86043);
    EXPECT_EQ(SkillManager::GetExperienceForLevel(125), SkillManager::EXP_TABLE.back());

    // A level is reached at exactly its entry: 74.9 is still level 1, 75 is level 2. 1093 lies
    // between 988 for level 10 and 1141 for level 11. Values outside the table give the first or
    // the last level.
    const std::pair<double, int> levels[] = {{-5, 1}, {0, 1}, {74.9, 1}, {75, 2}, {1093, 10}, {1e12, 120}};
    for (const auto &[experience, level] : levels)
        EXPECT_EQ(SkillManager::GetLevelForExperience(experience), level) << experience;

    // With 200 levels the experience leaves the range of int, and the last entry has to stay at
    // the largest int instead of wrapping around.
    SettingsDatabase::Initialize(SharedSettings{.MaxSkillLevel = 200}, ClientSettings());
    SkillManager::SetLevelExperienceRequirements();
    EXPECT_EQ(SkillManager::EXP_TABLE.back(), 2147483647);
    SettingsDatabase::Initialize(SharedSettings(), ClientSettings());
    SkillManager::SetLevelExperienceRequirements();
    EXPECT_EQ(SkillManager::EXP_TABLE, std::vector{0});
}

TEST_F(RulesTest, CalculatesThePricesOfBankSpace)
{
    // Initialize writes the price of each tier into the collection it is given, so the prices are
    // read back from player. The cost passed in is only the starting price and does not appear in
    // the result.
    const auto priceList = [](int tiers, int firstPrice) {
        SettingsDatabase::Initialize(SharedSettings{.MaxAvailableInventorySlots = tiers}, ClientSettings());
        Collection<Upgrade> player, clan;
        player.Items.emplace().push_back({.Type = UpgradeType::upgrade_bank_space, .Costs = {firstPrice}});
        clan.Items.emplace();
        UpgradeDatabase::Initialize(player, clan);
        return player.Items->at(0).Costs;
    };
    // These prices grow by 4 % per tier and are cut to whole numbers each time: 150 gives 156,
    // then 162.24 becomes 162, 168.48 becomes 168 and 174.72 becomes 174.
    EXPECT_EQ(priceList(4, 100), (std::vector{104, 108, 112, 116}));
    EXPECT_EQ(priceList(4, 150), (std::vector{156, 162, 168, 174}));
    EXPECT_EQ(priceList(1, 49'200), std::vector{51'208});
    // 24.96 is cut to 24, so a tiny price does not rise at all.
    EXPECT_EQ(priceList(1, 24), std::vector{24});
    // The growth compounds, so 500 tiers exceed int and the price stops at its largest value.
    EXPECT_EQ(priceList(500, 100).back(), 2147483647);
    SampleData::Load();
}

TEST_F(RulesTest, ReducesCostsLikeTheServer)
{
    struct Case {
        int benefit, cost, left;
    };
    // The database gets a pointer to this copy, so each change of TierUnlocks in the loop takes
    // effect without another call.
    auto upgrade = *UpgradeDatabase::Upgrades.At(UpgradeType::upgrade_plank_cost);
    UpgradeDatabase::Upgrades.Set(upgrade.Type, &upgrade);
    TestPlayer player;
    player.Upgrades[upgrade.Type] = 1;
    JobTask planks{.Skill = Skill::Carpentry};
    // The share that is left is rounded to one decimal, so 25 % off leaves 0.8 and 35 % off leaves
    // 0.6. The amount is then rounded up: 7 * 0.8 = 5.6 gives 6, and 10 % off 7 is 6.3 and gives
    // 7.
    for (const auto &[benefit, cost, left] :
         {Case{5, 100, 90}, Case{15, 100, 90}, Case{25, 100, 80}, Case{35, 100, 60}, Case{55, 100, 40},
          Case{85, 100, 10}, Case{25, 7, 6}, Case{50, 3, 2}, Case{10, 7, 7}}) {
        SCOPED_TRACE(std::to_string(benefit) + " % of " + std::to_string(cost));
        upgrade.TierUnlocks = {benefit};
        planks.Costs = {{ItemDatabase::GOLD_ITEM_ID, cost}};
        EXPECT_EQ(planks.GetCostsOfCompletion(player)[0].Amount, left);
        // CanAfford has to agree with the reduced cost: exactly this amount is enough, one less is
        // not.
        player.Items[ItemDatabase::GOLD_ITEM_ID] = left;
        EXPECT_TRUE(planks.CanAfford(1, player));
        player.Items[ItemDatabase::GOLD_ITEM_ID] = left - 1;
        EXPECT_FALSE(planks.CanAfford(1, player));
    }

    player.Upgrades[UpgradeType::upgrade_delicate_manufacturing] = 1;
    JobTask jewels{.Skill = Skill::Crafting};
    // These results fit 20 % off, rounded to the nearest number and not up as for planks: 13 * 0.8
    // = 10.4 gives 10.
    for (const auto &[cost, left] : {std::pair(2, 2), {3, 2}, {5, 4}, {12, 10}, {13, 10}}) {
        jewels.Costs = {{273, cost}};
        EXPECT_EQ(jewels.GetCostsOfCompletion(player)[0].Amount, left) << cost;
    }
}

TEST_F(RulesTest, UpgradeGivesTenPercentMoreArrows)
{
    TestPlayer player;
    JobTask arrows{.Skill = Skill::Crafting, .ItemReward = 260, .ItemAmount = 15};
    EXPECT_EQ(arrows.GetYield(player), 15);
    player.Upgrades[UpgradeType::upgrade_arrow_crafter] = 1;
    // Halves go to the even number: 5.5 gives 6, 16.5 gives 16 and 27.5 gives 28. Amounts below 5
    // gain nothing.
    for (const auto &[amount, yield] : {std::pair(1, 1), {4, 4}, {5, 6}, {15, 16}, {25, 28}}) {
        arrows.ItemAmount = amount;
        EXPECT_EQ(arrows.GetYield(player), yield) << amount;
    }
    // The skill is the same but the reward is another item, so the upgrade must not apply.
    const JobTask boots{.Skill = Skill::Crafting, .ItemReward = 18, .ItemAmount = 25};
    EXPECT_EQ(boots.GetYield(player), 25);
}

TEST_F(RulesTest, ChecksWhetherThePlayerCanAffordATask)
{
    TestPlayer player;
    JobTask task{.Costs = {{ItemDatabase::GOLD_ITEM_ID, 1'000'000'000}}};
    EXPECT_TRUE(JobTask().CanAfford(1000, player));
    EXPECT_FALSE(task.CanAfford(5, player)) << "the product leaves 32 bits";
    EXPECT_TRUE(task.PetCanAfford(5, player)) << "pets pay no gold";
    // This is exactly the price of five, and the amount owned does not fit into 32 bits either.
    player.Items[ItemDatabase::GOLD_ITEM_ID] = 5'000'000'000;
    EXPECT_TRUE(task.CanAfford(5, player));

    task.Costs = {{168, 1}}; // a bow; its cosmetic variant is accepted, too
    EXPECT_FALSE(task.CanAfford(1, player));
    player.Items[1681002] = 1;
    EXPECT_TRUE(task.CanAfford(1, player));
    EXPECT_FALSE(task.PetCanAfford(1, player));
    player.Items.clear();
    // The only copy is now worn, which does not count for an ordinary task.
    player.Equipped = {1681002};
    EXPECT_FALSE(task.CanAfford(1, player));
    task.IsSymbolTask = true;
    EXPECT_TRUE(task.CanAfford(1, player)) << "symbols go onto worn jewellery";
}

TEST_F(RulesTest, RoundsExperienceAfterEachStep)
{
    TestPlayer player;
    player.ClanHouseBoost = 7;
    player.AdBoost = true;
    JobTask task{.Skill = Skill::Mining, .BaseTime = 3000, .ExpReward = 12.5f};
    // The clan house gives 12.5 * 1.07 = 13.375, rounded to 13.4. The ad boost starts from that:
    // 13.4 * 1.25 = 16.75 gives 16.8, while the unrounded 13.375 would lead to 16.7.
    EXPECT_EQ(task.ApplyModifiersToExperience(false, player), 13.4f);
    EXPECT_EQ(task.ApplyModifiersToExperience(true, player), 16.8f) << "the ad adds 25 %";
    const TestPlayer nobody;
    task.ExpReward = 12.25f;
    // Without any boost this method returns the value unrounded, while the other one rounds to one
    // decimal, with the half going to the even digit.
    EXPECT_EQ(task.ApplyModifiersToExperienceNoAdsBoost(nobody), 12.25f);
    EXPECT_EQ(task.ApplyModifiersToExperience(false, nobody), 12.2f);
    const JobTask enchanting{.Skill = Skill::Enchanting, .ExpReward = 100};
    player.ClanHouseBoost = 0;
    EXPECT_EQ(enchanting.ApplyModifiersToExperience(false, player), 125)
        << "it gets the ad boost in any case";
}

TEST_F(RulesTest, BoostsNeverShortenTasksBelowOneFifth)
{
    struct Case {
        float baseTime, speed;
        bool gatherers;
        float time;
    };
    Collection<Item> items;
    // The loop changes the item through this reference after the database has been initialized.
    // Adding another element to the vector could move the item and leave the reference invalid.
    auto &cape = items.Items.emplace(1)[0];
    cape.ItemId = 1;
    cape.EquipmentSlot = EquipmentSlot::Cape;
    cape.SkillBoost = SkillBoost{Skill::Mining, 0};
    ItemDatabase::Initialize(items);
    TestPlayer player;
    player.Equipped = {1};
    // Boosts multiply: 3000 * 0.9 for the cape * 0.95 for the gatherers is 2565. With 79 % the
    // product would be 598.5, so the limit of one fifth gives 600. The result is at least 1 ms,
    // even for a base time of 0.
    for (const auto &[baseTime, speed, gatherers, time] :
         {Case{3000, 0, false, 3000}, Case{3000, 10, true, 2565}, Case{3000, 79, true, 600},
          Case{1001, 100, false, 200}, Case{4, 95, false, 1}, Case{0, 0, false, 1}}) {
        cape.SkillBoost->BoostPercentage = speed;
        player.ClanUpgrades.clear();
        if (gatherers)
            player.ClanUpgrades.insert(UpgradeType::clan_upgrade_gatherers);
        EXPECT_EQ(
            BoostManager::GetTaskTimeWithModifiers({.Skill = Skill::Mining, .BaseTime = baseTime}, player),
            time)
            << baseTime << " ms, speed " << speed;
    }
}

TEST_F(RulesTest, UpgradesAndPotionsShortenRespawns)
{
    TestPlayer player;
    const JobTask monster{.EnemyRespawnTime = 4500};
    // The result is a whole number of seconds even in milliseconds, so 4500 gives 4000.
    EXPECT_EQ(monster.GetRespawnTimeMS(player), 4000);
    EXPECT_EQ(JobTask().GetRespawnTimeSeconds(player), 5) << "the common time";
    player.ClanUpgrades.insert(UpgradeType::clan_upgrade_get_up); // 10 % faster
    EXPECT_EQ(JobTask().GetRespawnTimeSeconds(player), 4);
    player.Potions.insert(PotionType::Resurrection); // 20 % faster
    EXPECT_EQ(JobTask().GetRespawnTimeSeconds(player), 3);
}

TEST_F(RulesTest, FillsPlunderingLootUpWithAnEmptyDrop)
{
    // The weights add up to 80, so an entry for Nothing gets the remaining 20. It is worked out at
    // each call, so a weight changed later still counts: 60 + 50 leaves no rest and adds no entry.
    JobTask target{.PlunderingLoot = {{.Weight = 30}, {.Weight = 50}}};
    ASSERT_EQ(target.GetPlunderingLoot().size(), 3u);
    EXPECT_EQ(target.GetPlunderingLoot()[2].ItemId, EnemyLoot::Nothing);
    EXPECT_EQ(target.GetPlunderingLoot()[2].Weight, 20);
    target.PlunderingLoot[0].Weight = 60;
    EXPECT_EQ(target.GetPlunderingLoot().size(), 2u);
}

TEST_F(RulesTest, RollsLootByWeight)
{
    // The fixed seed makes each run roll the same loot.
    WeightedItemLoot loot(Random(5));
    EXPECT_FALSE(loot.GetLoot());
    // A lower bound of 0 still gives 1 item, and a minimum above the maximum wins, so 9 to 3 gives
    // 9.
    loot.AddEntry({.ItemId = 1, .ItemAmountMin = 0, .ItemAmountMax = 1}, 75);
    loot.AddEntry({.ItemId = 2, .ItemAmountMin = 9, .ItemAmountMax = 3}, 25);
    int rare = 0;
    for (int i = 0; i < 100'000; ++i) {
        const auto row = *loot.GetLoot();
        rare += row.ItemId == 2;
        ASSERT_EQ(row.ItemAmount, row.ItemId == 2 ? 9 : 1);
    }
    // The standard deviation is about 137, so this tolerance is wide for chance but still narrow
    // enough to notice a wrong weight.
    EXPECT_NEAR(rare, 25'000, 1'000);
}

TEST_F(RulesTest, LogsWrongLootWeightsOfBosses)
{
    const std::vector<EnemyLoot> loot = {{.ItemId = 1, .Weight = 60}, {.ItemId = 2, .Weight = 30}};
    const TaskCollection monsters{.Items =
                                      std::vector{JobTask{.Name = "boar", .Loot = loot},
                                                  JobTask{.Name = "griffin", .IsBoss = true, .Loot = loot}}};
    // It has to exist before LootWeightSum runs, because that call writes the message. Both tables
    // add up to 90, but only the boss is reported.
    const LogLines log;
    EXPECT_EQ(monsters.LootWeightSum(), 100);
    EXPECT_EQ(log.Count("Task griffin has a loot weight sum of 90!"), 1);
    EXPECT_EQ(log.Count("Task boar has a loot weight sum of 90!"), 0);
}

TEST_F(RulesTest, HolidayEventsStayActiveForAWhileAfterTheirEnd)
{
    struct Case {
        DateTime now;
        bool hasRules, isActive;
    };
    Collection<HolidayEventInfo> events;
    events.Items.emplace().push_back({.EventType = HolidayEvent::Easter}); // month 0 does not exist
    events.Items->push_back({.EventType = HolidayEvent::Halloween,
                             .StartMonth = 10,
                             .StartDay = 31,
                             .EndMonth = 11,
                             .EndDay = 2});
    events.Items->push_back(
        {.EventType = HolidayEvent::Valentines, .StartMonth = 2, .StartDay = 29, .EndMonth = 3, .EndDay = 3});
    HolidayEventDatabase::Initialize(events);

    const DateTime end(2026, 11, 2);
    // The info is there from midnight of the first day until the end date. The type and the end
    // time come back just after the end and are gone 14 days later. At the exact end none of them
    // is expected.
    for (const auto &[now, hasRules, isActive] :
         {Case{DateTime(2026, 10, 30, 23, 59), false, false}, Case{DateTime(2026, 10, 31), true, true},
          Case{end, false, false}, Case{end + TimeSpan(1), false, true},
          Case{DateTime(2026, 11, 16), false, false}}) {
        SCOPED_TRACE(now.ToIso());
        GameTime::Set(now);
        EXPECT_EQ(HolidayEventDatabase::TryGetActiveHolidayEventInfo() != nullptr, hasRules);
        EXPECT_EQ(HolidayEventDatabase::TryGetActiveHolidayEventType() == HolidayEvent::Halloween, isActive);
        EXPECT_EQ(HolidayEventDatabase::TryGetActiveEventEndTime().has_value(), isActive);
    }
    GameTime::Set(DateTime(2026, 10, 30));
    EXPECT_EQ(HolidayEventDatabase::GetTimeUntilNextEvent(), std::chrono::hours(24));
    // The February event began less than three weeks ago, and Halloween is more than seven months
    // away.
    GameTime::Set(DateTime(2026, 3, 20));
    EXPECT_EQ(HolidayEventDatabase::GetTimeUntilNextEvent(), TimeSpan::zero()) << "the last start is nearer";
    GameTime::Set(DateTime(2026, 3, 1));
    EXPECT_TRUE(HolidayEventDatabase::TryGetActiveHolidayEventInfo()) << "no 29 February this year";
}

TEST_F(RulesTest, FindsTheTiersOfPets)
{
    TestPlayer player;
    EXPECT_EQ(PetDatabase::GetTierOfEquippedCombatPet(player), -1);
    player.Equipped = {747};
    EXPECT_EQ(PetDatabase::GetTierOfEquippedCombatPet(player), -1);
    player.Equipped = {781};
    EXPECT_EQ(PetDatabase::GetTierOfEquippedCombatPet(player), 2);
    const auto *next = PetDatabase::GetNextTierUpgradeRequirements(Skill::Magic, 2);
    ASSERT_TRUE(next);
    EXPECT_EQ(next->LevelRequirement, 25);
    EXPECT_EQ(next->Costs, (OrderedMap<int, int>{{225, 3}, {226, 3}}));
    player.Items = {{225, 3}, {226, 2}};
    player.PetLevel = 25;
    // The level is high enough, but one piece of item 226 is missing.
    EXPECT_FALSE(next->CanUpgrade(player));
    player.Items[226] = 3;
    EXPECT_TRUE(next->CanUpgrade(player));
    EXPECT_EQ(PetDatabase::GetNextTierUpgradeRequirements(Skill::Magic, 8), nullptr);
    EXPECT_FALSE(PetDatabase::PetTypeOfAnyTierIsOwned(Skill::Mining, player));
    // Pet 781 is worn and not among the items, so worn pets count as owned.
    EXPECT_TRUE(PetDatabase::PetTypeOfAnyTierIsOwned(Skill::Magic, player));
    EXPECT_EQ(PetDatabase::GetHighestLevelPetItem(Skill::Magic, player)->ItemId, 781);
    // The player has no item 763, so a pet item is returned even for a type that is not owned.
    EXPECT_EQ(PetDatabase::GetHighestLevelPetItem(Skill::Archery, player)->ItemId, 763);
}

TEST_F(RulesTest, BossesAreEasierForIronmen)
{
    ClanBossInfo boss;
    boss.EnemyHealth = 1000;
    boss.PvmStatRequirements = {{PvmStatType::Griffin, 10}};
    // The modifier is a divisor for ironmen: 10 / 3 gives 3 and 1000 / 3 gives 333. A divisor of 0
    // has to give 0 health.
    boss.IronmanModeModifier = 3;
    EXPECT_EQ(boss.GetPvmStatRequirements(GameMode::Default)[0].Requirement, 10);
    EXPECT_EQ(boss.GetPvmStatRequirements(GameMode::Ironman)[0].Requirement, 3);
    EXPECT_EQ(boss.CombatStatsToJobTask(GameMode::Ironman).EnemyHealth, 333);
    boss.IronmanModeModifier = 0;
    EXPECT_EQ(boss.CombatStatsToJobTask(GameMode::Ironman).EnemyHealth, 0);
}

TEST_F(RulesTest, CalculatesTheProbabilityOfAnAssignment)
{
    // The chance depends on the second argument, and a number without a matching assignment, such
    // as 9, gives 0.
    EXPECT_EQ(ExterminatingDatabase::GetMonsterAssignmentChance("cave_lurker"), 40);
    EXPECT_EQ(ExterminatingDatabase::GetMonsterAssignmentChance("cave_lurker", 2), 75);
    EXPECT_EQ(ExterminatingDatabase::GetMonsterAssignmentChance("cave_lurker", 9), 0);
    EXPECT_EQ(ExterminatingDatabase::GetAssignmentByMonsterName("cave_lurker")->MaxAmount, 20);
    EXPECT_EQ(ExterminatingDatabase::GetAssignmentByMonsterName("nobody"), nullptr);
}
