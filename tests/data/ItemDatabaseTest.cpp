#include <gtest/gtest.h>

#include <random>

#include "data/items/ItemDatabase.h"
#include "server/SampleData.h"
#include "tests/data/TestPlayer.h"

class ItemDatabaseTest : public testing::Test
{
protected:
    static void SetUpTestSuite() { SampleData::Load(); }
};

TEST_F(ItemDatabaseTest, CreatesCosmeticVariantsOfEquippableItems)
{
    Collection<Item> items;
    items.Items.emplace(2);
    auto &shirt = items.Items->at(0);
    shirt.ItemId = 57;
    shirt.Name = "shirt";
    shirt.EquipmentSlot = EquipmentSlot::Earrings;
    auto &scroll = items.Items->at(1);
    scroll.ItemId = 58;
    scroll.CosmeticScrollEffect = WeaponEffectType::Void;
    ItemDatabase::Initialize(items);

    std::vector<int> ids;
    for (const auto &[id, item] : ItemDatabase::ItemList)
        ids.push_back(id);
    EXPECT_EQ(ids, (std::vector{57, 571001, 571002, 571003, 571004, 58}));
    const auto *ghostly = ItemDatabase::TryGetItemIdOfCosmeticVariant(57, WeaponEffectType::Ghostly);
    ASSERT_TRUE(ghostly);
    EXPECT_EQ(ghostly->Name, "shirt_ghostly");
    EXPECT_TRUE(ghostly->CanNotBeTraded);
    EXPECT_EQ(&ghostly->GetNonEnchantedItem(), &shirt);
    EXPECT_EQ(ItemDatabase::TryGetItemIdOfCosmeticVariant(571001, WeaponEffectType::Nature)->ItemId, 571004);
    EXPECT_EQ(ItemDatabase::TryGetItemIdOfCosmeticVariant(58, WeaponEffectType::Void), nullptr);
    EXPECT_EQ(ItemDatabase::TryGetItemIdOfCosmeticVariant(-1, WeaponEffectType::Void), nullptr);
    EXPECT_FALSE(scroll.IsCosmeticVariant()) << "the scroll only carries the effect";
    EXPECT_EQ(&scroll.GetNonEnchantedItem(), &scroll);
    SampleData::Load();
}

TEST_F(ItemDatabaseTest, UpgradesAndPotionsRaiseTheSellValue)
{
    Item plank;
    plank.BaseValue = 100;
    plank.Name = "oak_plank";
    plank.AssociatedSkill = Skill::Carpentry;
    TestPlayer player;
    EXPECT_EQ(ItemDatabase::GetItemSellValue(plank, player), 100);
    player.Potions.insert(PotionType::Negotiation);
    EXPECT_EQ(ItemDatabase::GetItemSellValue(plank, player), 115);
    player.ClanUpgrades.insert(UpgradeType::clan_upgrade_an_offer_they_cant_refuse);
    EXPECT_EQ(ItemDatabase::GetItemSellValue(plank, player), 126) << "126.5 goes to the even neighbour";
}

TEST_F(ItemDatabaseTest, FindsTheCategory)
{
    const std::pair<Item, ItemCategory> cases[] = {
        {{.ItemId = 700}, ItemCategory::Activatables},
        {{.ItemId = 688}, ItemCategory::Keys},
        {{.ItemId = 5, .Name = "raw_trout"}, ItemCategory::Food},
        {{.ItemId = 5, .Name = "red_gemstone"}, ItemCategory::Gemstones},
        {{.ItemId = 787, .Name = "red_gemstone"}, ItemCategory::Activatables},
        {{.ItemId = 5, .IsTool = true, .EquipmentSlot = EquipmentSlot::RightHand}, ItemCategory::Tools},
        {{.ItemId = 5, .EquipmentSlot = EquipmentSlot::Ammunition}, ItemCategory::Weapons},
        {{.ItemId = 5, .EquipmentSlot = EquipmentSlot::Head}, ItemCategory::Armours},
        {{.ItemId = 5, .AssociatedSkill = Skill::Farming}, ItemCategory::SeedsAndHarvest},
        {{.ItemId = 5, .AssociatedSkill = Skill::Farming, .HealthAppliedOnConsume = 4}, ItemCategory::Food},
        {{.ItemId = 5}, ItemCategory::Miscellaneous},
    };
    for (const auto &[item, category] : cases)
        EXPECT_EQ(ItemDatabase::GetItemCategory(item), category) << EnumName(category) << ' ' << item.Name;
}

/// Client and server must sort in the same order, because the server disconnects clients whose items are in
/// other slots.
TEST_F(ItemDatabaseTest, EachCategoryHasItsOwnOrder)
{
    const SkillBoost weak{.BoostPercentage = 5}, strong{.BoostPercentage = 10};
    const LevelRequirement low{.Level = 10}, high{.Level = 40};
    constexpr auto head = EquipmentSlot::Head;
    constexpr auto hand = EquipmentSlot::RightHand;
    const std::tuple<ItemCategory, Item, Item> pairs[] = {
        {ItemCategory::Tools, {.IsTool = true, .SkillBoost = strong}, {.IsTool = true, .SkillBoost = weak}},
        {ItemCategory::Tools,
         {.BaseValue = 9, .IsTool = true},
         {.BaseValue = 3, .IsTool = true, .SkillBoost = weak}},
        {ItemCategory::Armours, {.Name = "b", .EquipmentSlot = head}, {.Name = "a", .EquipmentSlot = head}},
        {ItemCategory::Armours,
         {.EquipmentSlot = head, .LevelRequirement = low},
         {.EquipmentSlot = head, .LevelRequirement = high}},
        {ItemCategory::Armours, {.EquipmentSlot = head, .LevelRequirement = high}, {.EquipmentSlot = head}},
        {ItemCategory::Jewelry,
         {.UsableEnchantmentScroll = EnchantmentScrollType(1), .EnchantmentBoost = 2},
         {.UsableEnchantmentScroll = EnchantmentScrollType(1), .EnchantmentBoost = 1}},
        {ItemCategory::SkillingOutfits,
         {.AssociatedSkill = Skill::Mining, .EquipmentSlot = head, .SkillBoost = weak},
         {.AssociatedSkill = Skill::Health, .EquipmentSlot = head, .SkillBoost = strong}},
        {ItemCategory::Food, {.HealthAppliedOnConsume = 20}, {.BaseValue = 9, .HealthAppliedOnConsume = 5}},
        {ItemCategory::Food, {.HealthAppliedOnConsume = 1}, {.Name = "raw_trout", .BaseValue = 9}},
        {ItemCategory::Food, {.Name = "raw_trout", .BaseValue = 9}, {.Name = "raw_carp", .BaseValue = 3}},
        {ItemCategory::OresAndBars,
         {.Name = "tin_ore", .BaseValue = 9, .AssociatedSkill = Skill::Mining},
         {.Name = "tin_bar", .BaseValue = 3, .AssociatedSkill = Skill::Smithing}},
        {ItemCategory::OresAndBars,
         {.Name = "tin_bar", .BaseValue = 9, .AssociatedSkill = Skill::Smithing},
         {.Name = "nails", .BaseValue = 3, .AssociatedSkill = Skill::Smithing}},
        {ItemCategory::LogsAndPlanks,
         {.Name = "oak_log", .BaseValue = 9, .AssociatedSkill = Skill::Woodcutting},
         {.Name = "oak_plank", .BaseValue = 3, .AssociatedSkill = Skill::Carpentry}},
        {ItemCategory::LogsAndPlanks,
         {.Name = "oak_log", .BaseValue = 3, .AssociatedSkill = Skill::Woodcutting},
         {.Name = "elm_log", .BaseValue = 9, .AssociatedSkill = Skill::Woodcutting}},
        {ItemCategory::SeedsAndHarvest,
         {.Name = "oat_seed", .BaseValue = 9, .AssociatedSkill = Skill::Farming},
         {.Name = "oats", .BaseValue = 3, .AssociatedSkill = Skill::Farming}},
        {ItemCategory::SeedsAndHarvest,
         {.Name = "oat_seed", .BaseValue = 3, .AssociatedSkill = Skill::Farming},
         {.Name = "rye_seed", .BaseValue = 9, .AssociatedSkill = Skill::Farming}},
        {ItemCategory::EnchantmentScrolls,
         {.ScrollType = EnchantmentScrollType(2)},
         {.BaseValue = 9, .ScrollType = EnchantmentScrollType(1)}},
        {ItemCategory::Weapons,
         {.EquipmentSlot = hand, .LevelRequirement = high},
         {.BaseValue = 9, .EquipmentSlot = hand, .LevelRequirement = low}},
        {ItemCategory::Miscellaneous, {.BaseValue = 9}, {.BaseValue = 3, .LevelRequirement = high}},
    };
    for (const auto &[category, first, second] : pairs) {
        SCOPED_TRACE(EnumName(category) + ' ' + first.Name);
        EXPECT_EQ(ItemDatabase::GetItemCategory(first), category);
        EXPECT_EQ(ItemDatabase::GetItemCategory(second), category);
        const auto priority = ItemDatabase::PrioritiesOf({category});
        EXPECT_LT(ItemDatabase::SortTwoItems(first, second, priority), 0);
        EXPECT_GT(ItemDatabase::SortTwoItems(second, first, priority), 0);
    }
}

/// The game's rules for comparing items are not transitive. `std::sort` could read out of range with such
/// rules.
TEST_F(ItemDatabaseTest, SortsReliablyWithContradictingRules)
{
    ItemDatabase::CategoryPriority priority;
    for (const auto &category : MembersOf<ItemCategory>().All())
        priority.Add(ItemCategory(category.value), int(category.value));
    std::vector<const Item *> items;
    for (const auto &[id, item] : ItemDatabase::ItemList)
        items.push_back(item);
    std::ranges::shuffle(items, std::mt19937(7));

    const auto order = ItemDatabase::GetSortedOrder(items, priority);
    ASSERT_EQ(std::set(order.begin(), order.end()).size(), items.size());
    for (size_t i = 1; i < order.size(); ++i)
        EXPECT_LE(ItemDatabase::SortTwoItems(*items[order[i - 1]], *items[order[i]], priority), 0);

    const Item ores[] = {{.Name = "tin_ore", .BaseValue = 7}, {.Name = "coal_ore", .BaseValue = 6}};
    EXPECT_GT(ItemDatabase::CompareItemsByTypeAndLevelOrValue(ores[0], ores[1], "_ore", "_bar"), 0);
    EXPECT_LT(ItemDatabase::CompareItemsByTypeAndLevelOrValue(ores[1], ores[0], "_ore", "_bar"), 0);
    priority.Remove(ItemCategory::Tools);
    EXPECT_THROW(ItemDatabase::GetSortedOrder(items, priority), std::out_of_range);
}
