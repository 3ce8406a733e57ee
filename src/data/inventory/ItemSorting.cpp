#include <algorithm>
#include <numeric>

#include "data/items/ItemDatabase.h"

namespace
{
struct SortedItem {
    const Item *item;
    ItemCategory category;
    int priority;
};

SortedItem Prepare(const Item &item, const ItemDatabase::CategoryPriority &priority)
{
    const auto category = ItemDatabase::GetItemCategory(item);
    return {&item, category, priority.At(category)};
}

int LowerFirst(auto a, auto b)
{
    return a < b ? -1 : a > b ? 1 : 0;
}

int HigherFirst(auto a, auto b)
{
    return LowerFirst(b, a);
}

/// Compares two values so that `true` comes first. Returns 0 if both are equal.
int TrueFirst(bool a, bool b)
{
    return HigherFirst(int(a), int(b));
}

int CompareTools(const Item &a, const Item &b)
{
    if (a.SkillBoost && b.SkillBoost)
        return HigherFirst(a.SkillBoost->BoostPercentage, b.SkillBoost->BoostPercentage);
    return HigherFirst(a.BaseValue, b.BaseValue);
}

int CompareArmours(const Item &a, const Item &b)
{
    if (a.RequiredLevel() <= 0 && b.RequiredLevel() <= 0)
        return b.Name.compare(a.Name);
    return ItemDatabase::CompareItemsByTypeAndLevelOrValue(a, b, "", "");
}

int CompareFood(const Item &a, const Item &b)
{
    if (a.HealthAppliedOnConsume > 0 || b.HealthAppliedOnConsume > 0)
        return HigherFirst(a.HealthAppliedOnConsume, b.HealthAppliedOnConsume);
    return HigherFirst(a.BaseValue, b.BaseValue);
}

int CompareOthers(const Item &a, const Item &b)
{
    if (a.LevelRequirement && b.LevelRequirement)
        return HigherFirst(a.RequiredLevel(), b.RequiredLevel());
    return HigherFirst(a.BaseValue, b.BaseValue);
}

int Compare(const SortedItem &first, const SortedItem &second)
{
    if (first.priority != second.priority)
        return LowerFirst(first.priority, second.priority);
    const auto &a = *first.item;
    const auto &b = *second.item;
    using ItemDatabase::CompareItemsByTypeAndLevelOrValue;
    switch (first.category) {
    case ItemCategory::Tools:
        return CompareTools(a, b);
    case ItemCategory::Armours:
        return CompareArmours(a, b);
    case ItemCategory::Jewelry:
        return HigherFirst(a.EnchantmentBoost, b.EnchantmentBoost);
    case ItemCategory::SkillingOutfits:
        return HigherFirst(a.AssociatedSkill, b.AssociatedSkill);
    case ItemCategory::Food:
        return CompareFood(a, b);
    case ItemCategory::OresAndBars:
        return CompareItemsByTypeAndLevelOrValue(a, b, "_ore", "_bar");
    case ItemCategory::LogsAndPlanks:
        return CompareItemsByTypeAndLevelOrValue(a, b, "_log", "");
    case ItemCategory::SeedsAndHarvest:
        return CompareItemsByTypeAndLevelOrValue(a, b, "_seed", "");
    case ItemCategory::EnchantmentScrolls:
        return HigherFirst(a.ScrollType, b.ScrollType);
    default:
        return CompareOthers(a, b);
    }
}

using IndexIterator = std::vector<size_t>::iterator;

/// Sorts without `std::sort`, because some comparison rules contradict each other: a may come before b, b
/// before c, and c before a. `std::sort` could then read out of range, and its result would depend on the
/// standard library.
void MergeSort(IndexIterator begin, IndexIterator end, const std::vector<SortedItem> &items)
{
    if (end - begin < 2)
        return;
    const auto middle = begin + (end - begin) / 2;
    MergeSort(begin, middle, items);
    MergeSort(middle, end, items);

    std::vector<size_t> merged;
    merged.reserve(size_t(end - begin));
    auto left = begin;
    auto right = middle;
    while (left != middle && right != end)
        merged.push_back(Compare(items[*left], items[*right]) <= 0 ? *left++ : *right++);
    merged.insert(merged.end(), left, middle);
    merged.insert(merged.end(), right, end);
    std::ranges::copy(merged, begin);
}

bool Contains(const Item &item, std::string_view part)
{
    return item.Name.find(part) != std::string::npos;
}

ItemCategory GetCategoryOfResource(const Item &item)
{
    if (item.EquipmentSlot != EquipmentSlot::None)
        return ItemCategory::None;
    switch (item.AssociatedSkill) {
    case Skill::Woodcutting:
    case Skill::Carpentry:
        return ItemCategory::LogsAndPlanks;
    case Skill::Mining:
    case Skill::Smithing:
        return ItemCategory::OresAndBars;
    case Skill::Foraging:
    case Skill::Farming:
        return item.HealthAppliedOnConsume ? ItemCategory::None : ItemCategory::SeedsAndHarvest;
    default:
        return ItemCategory::None;
    }
}

bool IsKey(int itemId)
{
    return (itemId >= 267 && itemId <= 272) || (itemId >= 685 && itemId <= 691);
}
} // namespace

ItemCategory ItemDatabase::GetItemCategory(const Item &item)
{
    constexpr int lastOldActivatable = 684;
    constexpr int lastKey = 691;
    const auto slot = item.EquipmentSlot;

    if (item.IsTool)
        return ItemCategory::Tools;
    if (item.MasteryCapeType != MasteryCapeType::None)
        return ItemCategory::MasteryCapes;
    if (item.UsableEnchantmentScroll != EnchantmentScrollType::None)
        return ItemCategory::Jewelry;
    if (slot == EquipmentSlot::Pet)
        return ItemCategory::Pets;
    if (slot != EquipmentSlot::None && !item.SkillBoost)
        return slot == EquipmentSlot::RightHand || slot == EquipmentSlot::Ammunition ? ItemCategory::Weapons
                                                                                     : ItemCategory::Armours;
    if (item.ActivatableType != ItemActivatableType::None && item.PotionType == PotionType::None &&
        item.ItemId <= lastOldActivatable)
        return ItemCategory::Activatables;
    if (item.ItemId > lastKey)
        return ItemCategory::Activatables;
    if (item.SkillBoost && item.SkillBoost->BoostPercentage > 0)
        return ItemCategory::SkillingOutfits;
    if (item.InventoryConsumableBoost && item.InventoryConsumableBoost->BoostPercentage > 0)
        return ItemCategory::Consumables;
    if (const auto resource = GetCategoryOfResource(item); resource != ItemCategory::None)
        return resource;
    if (item.PotionType != PotionType::None)
        return ItemCategory::Potions;
    if (item.ScrollType != EnchantmentScrollType::None)
        return ItemCategory::EnchantmentScrolls;
    if (IsKey(item.ItemId))
        return ItemCategory::Keys;
    if (item.HealthAppliedOnConsume > 0 || Contains(item, "raw"))
        return ItemCategory::Food;
    return Contains(item, "gemstone") ? ItemCategory::Gemstones : ItemCategory::Miscellaneous;
}

ItemDatabase::CategoryPriority ItemDatabase::PrioritiesOf(const std::vector<ItemCategory> &orderedCategories)
{
    CategoryPriority priority;
    for (int position = 0; const auto category : orderedCategories)
        priority.Set(category, position++);
    return priority;
}

int ItemDatabase::SortTwoItems(const Item &a, const Item &b, const CategoryPriority &priority)
{
    return Compare(Prepare(a, priority), Prepare(b, priority));
}

int ItemDatabase::CompareItemsByTypeAndLevelOrValue(const Item &a, const Item &b,
                                                    std::string_view firstSuffix,
                                                    std::string_view secondSuffix)
{
    const int levelA = std::max(0, a.RequiredLevel());
    const int levelB = std::max(0, b.RequiredLevel());
    if (const int order = TrueFirst(levelA > 0, levelB > 0))
        return order;
    if (levelA > 0)
        return levelA == levelB ? b.Name.compare(a.Name) : LowerFirst(levelA, levelB);
    for (const auto suffix : {firstSuffix, secondSuffix})
        if (!suffix.empty())
            if (const int order = TrueFirst(a.Name.ends_with(suffix), b.Name.ends_with(suffix)))
                return order;
    return LowerFirst(a.BaseValue, b.BaseValue);
}

std::vector<size_t> ItemDatabase::GetSortedOrder(const std::vector<const Item *> &items,
                                                 const CategoryPriority &priority)
{
    std::vector<SortedItem> prepared;
    prepared.reserve(items.size());
    for (const auto *item : items)
        prepared.push_back(Prepare(*item, priority));
    std::vector<size_t> order(items.size());
    std::iota(order.begin(), order.end(), size_t(0));
    MergeSort(order.begin(), order.end(), prepared);
    return order;
}
