/*
 * Loads the sample data and follows the references between its databases: item ids, monster names,
 * upgrade types and task numbers. The helpers report a broken reference together with the name of
 * its owner and then go on, so one run lists all the faults they meet. Further tests check that
 * the settings version follows the content, that a new player can get through the tutorial, and
 * that tasks keep the numbers under which they are saved.
 */
#include <gtest/gtest.h>

#include <map>
#include <set>

#include "data/loading/ConfigData.h"
#include "data/pets/PetDatabase.h"
#include "data/quests/QuestRules.h"
#include "data/shop/ListingFault.h"
#include "server/SampleData.h"

namespace
{
// The check is not fatal, so the caller's loops continue after a missing item. The second argument
// names the owner, since an id alone would not tell where to look.
void ExpectItem(int id, const std::string &where)
{
    EXPECT_TRUE(ItemDatabase::ItemList.Contains(id)) << "item " << id << " of " << where;
}

// Combat tasks are keyed by number, but items and assignments refer to monsters by name, so this
// searches all of them and fails only when the loop ends without a match.
void ExpectMonster(const std::string &name, const std::string &where)
{
    for (const auto &[id, task] : TaskDatabase::Tasks.At(TaskType::Combat))
        if (task->Name == name)
            return;
    ADD_FAILURE() << "monster " << name << " of " << where;
}

// Checks the items, amounts and weights of a loot table. A complete table must add up to 100
// unless it is empty. Plundering loot is passed as incomplete, because GetPlunderingLoot fills a
// smaller sum up with an empty drop, so 30 + 50 is fine there but 60 + 50 is not.
void ExpectLoot(const std::vector<EnemyLoot> &loot, const std::string &where, bool isComplete = true)
{
    float sum = 0;
    for (const auto &row : loot) {
        // Nothing marks an empty drop, which has a weight but no entry in the item list.
        if (row.ItemId != EnemyLoot::Nothing)
            ExpectItem(row.ItemId, where);
        EXPECT_LE(row.ItemAmountMin, row.ItemAmountMax) << where;
        sum += row.Weight;
    }
    if (isComplete && !loot.empty())
        EXPECT_FLOAT_EQ(sum, 100) << where;
    // The small margin allows for rounding errors when many float weights are added.
    EXPECT_LE(sum, 100.001f) << where;
}

// Checks all items that a task uses, needs or gives. Raid monsters are tasks as well, so the test
// of the raids calls this, too.
void ExpectTask(const JobTask &task)
{
    for (const auto &cost : task.Costs)
        ExpectItem(cost.Item, task.Name);
    for (const auto *ids : {&task.UseableItemIds, &task.EnchantableItemIds})
        for (const int id : *ids)
            ExpectItem(id, task.Name);
    // Only positive ids refer to an item, so tasks without a reward or a required item pass.
    if (task.ItemReward > 0)
        ExpectItem(task.ItemReward, task.Name);
    if (task.ItemIdRequired > 0)
        ExpectItem(task.ItemIdRequired, task.Name);
    ExpectLoot(task.Loot, task.Name);
    ExpectLoot(task.PlunderingLoot, task.Name, false);
}
} // namespace

/// Checks the sample game data, which is written by hand and could refer to items and monsters that do not
/// exist.
TEST(SampleDataTest, RefersOnlyToExistingItemsAndMonsters)
{
    SampleData::Load();
    for (const auto &[id, item] : ItemDatabase::ItemList) {
        for (const int other : {item->ItemCounterpartId, item->EnchantedVersionItemId})
            if (other > 0)
                ExpectItem(other, item->Name);
        // Raid weaknesses are skipped by the condition below, because ExpectMonster knows only the
        // combat tasks, while raid enemies are stored with their raids.
        for (const auto *weakness :
             {&item->WeaponMonsterWeakness, &item->WeaponRaidMonsterWeakness, &item->MonsterDefensiveBoost})
            if (*weakness && weakness != &item->WeaponRaidMonsterWeakness)
                for (const auto &monster : (*weakness)->WeakMonsters)
                    ExpectMonster(monster, item->Name);
        if (item->PotionType != PotionType::None)
            EXPECT_TRUE(PotionDataDatabase::PotionsByType.Contains(item->PotionType)) << item->Name;
    }
    for (const auto &[type, tasks] : TaskDatabase::Tasks)
        for (const auto &[id, task] : tasks)
            ExpectTask(*task);

    // The entity id of an upgrade listing is the number of its UpgradeType. Collecting these ids
    // first allows the reverse check below, that each player upgrade can be bought.
    std::set<int> upgradesForSale;
    for (const auto *listing : ShopDatabase::SortedShopItems) {
        // FindFault returns a text, so a failure shows what is wrong with the listing.
        EXPECT_EQ(FindFault(*listing), "") << "listing " << listing->OrderId;
        if (listing->RewardType == RewardType::Upgrade)
            upgradesForSale.insert(listing->EntityId);
    }
    for (const auto *upgrade : UpgradeDatabase::PlayerUpgradeList)
        EXPECT_TRUE(upgradesForSale.contains(int(upgrade->Type))) << EnumName(upgrade->Type);
    for (const auto &[type, upgrade] : UpgradeDatabase::Upgrades) {
        // Each tier needs its own benefit. An upgrade with three tiers but two values would have
        // none for the last tier.
        EXPECT_EQ(upgrade->TierUnlocks.size(), size_t(upgrade->Tiers)) << EnumName(type);
        for (const auto &cost : upgrade->ItemCosts)
            ExpectItem(cost.Item, EnumName(type));
    }
    for (const auto *house : HouseDatabase::GuildHouseList)
        for (const auto &cost : house->Costs)
            ExpectItem(cost.Item, house->Name);
}

TEST(SampleDataTest, RaidsQuestsAndPetsReferOnlyToExistingItems)
{
    SampleData::Load();
    for (const auto &[level, info] : RaidsDatabases::RaidsInfos) {
        ExpectLoot(info->Rewards, level);
        ExpectLoot(info->PlunderingRaidLoot, level, false);
        // Enemies and bosses of raids are held by value in the raid and are not reached by the
        // loop over TaskDatabase in the test above.
        for (const auto *monsters : {&info->Enemies, &info->Bosses})
            for (const auto &monster : *monsters)
                ExpectTask(monster);
    }
    for (const auto &[type, boss] : ClanBossDatabase::ClanBossInfos)
        ExpectLoot(boss->LootTable, EnumName(type));
    for (const auto &expert : ExterminatingDatabase::ExterminatingInfo().ExterminatingExperts)
        for (const auto &assignment : expert.Assignments)
            ExpectMonster(assignment.MonsterName, expert.NameLocKey);
    for (const auto &[event, info] : HolidayEventDatabase::EventInfos)
        ExpectItem(info->CurrencyItemId, EnumName(event));
    for (const auto &[skill, quests] : QuestDatabase::Quests)
        for (const auto *quest : quests) {
            ExpectLoot(quest->Loot, quest->TitleLocKey);
            // The comparison relies on the order of the Skill values: a skill placed before
            // Crafting is exempt from this check.
            if (skill >= Skill::Crafting && skill != Skill::Enchanting) // quests for enchanting count scrolls
                EXPECT_TRUE(QuestRules::FindTargetTask(*quest)) << quest->TitleLocKey;
            // NoTarget means that the quest does not count this kind of event, so there is nothing
            // to look up.
            if (quest->IncrementCompletionsOnItemIdDrop != QuestEntryInfo::NoTarget)
                ExpectItem(quest->IncrementCompletionsOnItemIdDrop, quest->TitleLocKey);
            // Quests refer to monsters by task number and not by name, so GetTask is used here,
            // and an exception means that the number has no task.
            for (const int monster : {quest->IncrementCompletionsOnEnemyKilledId,
                                      quest->IncrementCompletionsOnEnemyKilledInSingleHitId})
                if (monster != QuestEntryInfo::NoTarget)
                    EXPECT_NO_THROW(TaskDatabase::GetTask(TaskType::Combat, monster)) << quest->TitleLocKey;
        }
    // The link has to hold in both directions: the pet listed for a skill must name the same skill
    // in its item data.
    for (const auto &[skill, pet] : PetDatabase::PetItemIds)
        EXPECT_EQ(ItemDatabase::GetItem(pet).AssociatedSkill, skill);
}

TEST(SampleDataTest, EachChangeGivesANewVersionThatFitsIntoAFloat)
{
    std::set<int> versions;
    // The last value repeats the first. Seven loads must therefore give six versions, which shows
    // that the version depends on the content and not on the number of loads.
    for (const int members : {1, 2, 3, 4, 5, 6, 1}) {
        SampleData::Load(SampleData::TextWithChange(
            [&](Json &data) { data.at("SharedSettings").at("Settings").at("GuildMaxMembers") = members; }));
        const int version = SettingsDatabase::SharedSettings().ConfigVersion;
        EXPECT_GT(version, 0);
        // A float holds each whole number up to 2^24 = 16'777'216 exactly. Beyond that, two
        // neighbouring versions could become equal.
        EXPECT_LT(version, 1 << 24);
        versions.insert(version);
    }
    EXPECT_EQ(versions.size(), 6u);
    // The changed member limit must not remain in the shared settings for later tests.
    SampleData::Load();
}

/// Checks the tasks of the tutorial in order. A new player has no items, so each task can only use what the
/// earlier tasks have produced.
TEST(SampleDataTest, ContainsEverythingThatTheTutorialNeeds)
{
    SampleData::Load();
    // Holds the amount left of each item. Looking up an unknown item creates it with 0, so using
    // something that was never made goes below zero and fails.
    std::map<int, int> made;
    // Plays one task: finds it by name, takes its costs from the stock and adds its reward. The
    // order of the calls matters, because ores have to be mined before the bar that uses them. A
    // failed ASSERT_TRUE leaves only this lambda, and the test goes on with the next task.
    const auto expect = [&](TaskType type, const std::string &name) {
        const auto *task = TaskDatabase::FindTaskIf(type, [&](auto &task) { return task.Name == name; });
        ASSERT_TRUE(task) << name;
        EXPECT_TRUE(task->LevelRequirement <= 1 && !task->Disabled) << name;
        for (const auto &cost : task->Costs)
            EXPECT_GE(made[cost.Item] -= int(cost.Amount), 0) << "item " << cost.Item << " for " << name;
        made[task->ItemReward] += task->ItemAmount;
    };
    expect(TaskType::Mining, "copper_ore");
    expect(TaskType::Mining, "tin_ore");
    expect(TaskType::Smelting, "bronze_bar");
    expect(TaskType::Woodcutting, "spruce");
    expect(TaskType::Crafting, "bronze_arrow");
    constexpr int bow = 168, arrow = 260, shotsForTheTurkey = 3;
    EXPECT_GE(made[arrow], shotsForTheTurkey);

    // Collects the groups in the order in which they first appear among the tasks, so moving a
    // group's first task can change the tabs.
    std::vector<std::string> groups;
    for (const auto &[id, task] : TaskDatabase::Tasks.At(TaskType::Crafting))
        if (std::ranges::find(groups, task->IdentifiableType) == groups.end())
            groups.push_back(task->IdentifiableType);
    EXPECT_EQ(groups.at(2), "ammunition") << "the third tab";

    const auto &store = ShopDatabase::ItemsByShopType.At(ShopType{});
    // The bow is not crafted above, so the shop has to offer it, and exactly once.
    EXPECT_EQ(std::ranges::count(store, bow, &ShopItem::EntityId), 1);
    for (const int id : {bow, arrow}) {
        const auto &item = ItemDatabase::GetItem(id);
        EXPECT_NE(item.EquipmentSlot, EquipmentSlot::None) << item.Name;
        // An item without a requirement counts as level 1.
        EXPECT_LE(item.LevelRequirement ? item.LevelRequirement->Level : 1, 1) << item.Name;
    }

    const auto &turkey = TaskDatabase::GetTask(TaskType::Combat, 0);
    EXPECT_EQ(turkey.Name, "turkey") << "the first monster of the first zone";
    EXPECT_EQ(turkey.EnemyHealth, 10);
    // The first fight must need neither an item nor an assignment, as the player has had no chance
    // to get one.
    EXPECT_FALSE(turkey.ItemIdRequired > 0 || turkey.RequireExterminatingTask || turkey.Disabled);
    const auto &settings = SettingsDatabase::SharedSettings();
    EXPECT_FALSE(settings.TutorialCombatLoot.empty());
    // Each kind of item in made counts as one slot, even if it has been used up, so this is a
    // cautious estimate. The strict comparison leaves at least one slot free.
    EXPECT_LT(settings.TutorialCombatLoot.size() + made.size(),
              size_t(settings.StarterInventorySlotsUnlockedAmount));
}

/// Checks that no task has moved, because saved players and quests identify a task by its index among all
/// tasks of its type. Add new tasks to the end of the type's last group, and put a new monster in the place
/// of the first "reserved" one.
TEST(SampleDataTest, TasksKeepTheirNumbers)
{
    SampleData::Load();
    // The position of a name is its task number, so coal_ore has to stay number 2 of Mining. Tasks
    // after the listed ones are not compared, which lets new tasks be added at the end. Add their
    // names here once players can have saved them.
    const std::map<TaskType, std::vector<std::string>> known = {
        {TaskType::Woodcutting, {"spruce", "spruce_grove", "ironoak", "hollow_willow"}},
        {TaskType::Fishing, {"brookfin", "silt_eel", "moon_carp"}},
        {TaskType::Mining, {"copper_ore", "tin_ore", "coal_ore", "iron_ore", "silver_ore"}},
        {TaskType::Carpentry, {"spruce_plank", "reclaimed_plank", "ironoak_plank"}},
        {TaskType::Smelting, {"bronze_bar", "iron_bar", "silver_bar"}},
        {TaskType::Smithing,
         {"bronze_helm", "bronze_spear", "bronze_shield", "bronze_greaves", "bronze_cuirass", "silver_ring",
          "tide_ring", "copper_hatchet"}},
        {TaskType::Cooking,
         {"seared_brookfin", "roast_turkey_leg", "smoked_silt_eel", "roast_boar_haunch", "roast_lizard_tail",
          "grilled_moon_carp", "roast_dragon_steak", "boar_burger", "power_pizza"}},
        {TaskType::Foraging, {"marshcress", "glowcap", "marsh_flax", "moon_flax"}},
        {TaskType::Farming,
         {"dustbean", "emberroot", "striped_melon", "dustbean_field", "emberroot_field",
          "striped_melon_field"}},
        {TaskType::Crafting,
         {"refined_weapon", "quarry_boots", "bronze_arrow", "barbed_arrow", "great_weapon", "flax_gloves"}},
        {TaskType::Agility, {"fence_run", "rope_bridge", "ridge_climb"}},
        {TaskType::Plundering, {"toll_cart", "harbour_crates", "royal_caravan"}},
        {TaskType::Enchanting, {"common_enchantment", "rare_enchantment", "exceptional_enchantment"}},
        {TaskType::Brewing,
         {"draught_of_haste", "draught_of_haggling", "draught_of_return", "draught_of_gilding",
          "draught_of_sleight", "draught_of_might", "draught_of_the_hawk", "draught_of_night",
          "draught_of_memory"}},
        {TaskType::Combat,
         {"turkey", "shore_crab", "thorn_boar", "bog_wisp", "cave_lurker", "griffin", "mire_lizard",
          "reed_stalker", "fen_witch", "ash_dragon", "marble_giant", "brood_mother", "devil", "hades", "zeus",
          "medusa", "chimera", "big_old_turkey"}},
    };
    // The number starts at 0 again for each type.
    for (const auto &[type, names] : known)
        for (int number = 0; const auto &name : names)
            EXPECT_EQ(TaskDatabase::GetTask(type, number++).Name, name) << EnumName(type);
    EXPECT_EQ(TaskDatabase::GetTask(TaskType::Combat, 41).Name, "kronos"); // the code searches for this name
}
