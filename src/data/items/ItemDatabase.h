#pragma once

#include <array>

#include "data/items/ItemEntry.h"
#include "data/loading/Collection.h"

/// All items of the game, with their prices, categories and sort order.
namespace ItemDatabase
{
inline constexpr int GOLD_ITEM_ID = 19;
inline constexpr std::array GEMSTONE_ITEM_IDS = {225, 226, 227, 228, 229, 230, 787};
inline constexpr std::array BOSS_KEY_ITEM_IDS = {267, 268, 269, 270, 271, 272, 691};

/// All items by id, in the order of the game data. Each item is followed by its cosmetic variants.
inline OrderedMap<int, ItemEntry> ItemList;
/// The item ids of each skill's tools. Each tool is followed by its cosmetic variants.
inline OrderedMap<Skill, std::vector<int>> ToolsBySkill;

/// Stores pointers to the items, which must stay alive until the program ends.
void Initialize(Collection<Item> &items);

/// Throws if there is no such item.
const Item &GetItem(int itemId);
/// Returns `nullptr` if there is no such item.
const Item *FindItem(int itemId);
std::vector<const Item *> GetItems(const std::vector<int> &itemIds);
/// Returns `nullptr` if the skill has no pet.
const Item *GetPetOfSkill(Skill skill);
/// Finds the item's cosmetic variant with this visual effect; `nullptr` if there is none. `itemId` can also
/// be the id of another variant.
const Item *TryGetItemIdOfCosmeticVariant(int itemId, WeaponEffectType effect);

/// The gold that the game shop pays for one item.
int GetItemSellValue(const Item &item, const PlayerFacts &player = PlayerFacts::Local());
ItemCategory GetItemCategory(const Item &item);

/// Categories with lower numbers come first. Sorting throws if a category has no priority.
using CategoryPriority = OrderedMap<ItemCategory, int>;

/// Numbers the categories in the given order: the first one gets priority 0, the second one 1, and so on.
CategoryPriority PrioritiesOf(const std::vector<ItemCategory> &orderedCategories);

/// Sorts items with a required level first, by level. Then come names that end with `firstSuffix`, such as
/// `_ore`, then `secondSuffix`, then all others. Returns a negative number if `a` comes first. The comparison
/// is not transitive, so do not use it with `std::sort`: use `GetSortedOrder`.
int CompareItemsByTypeAndLevelOrValue(const Item &a, const Item &b, std::string_view firstSuffix,
                                      std::string_view secondSuffix);
/// Returns the indices of the items in sorted order. The result is the same on client and server.
std::vector<size_t> GetSortedOrder(const std::vector<const Item *> &items, const CategoryPriority &priority);

/// The icon name. Cosmetic variants and enchanted jewellery use the icon of the plain item. Currently unused.
std::string GetItemSpriteName(const Item &item);
/// Compares two items for sorting, first by category. Returns a negative number if `a` comes first. Currently
/// unused.
int SortTwoItems(const Item &a, const Item &b, const CategoryPriority &priority);
} // namespace ItemDatabase
