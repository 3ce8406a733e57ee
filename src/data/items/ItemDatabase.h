#pragma once

#include <array>

#include "data/items/ItemEntry.h"
#include "data/loading/Collection.h"

/// Every item of the game, and what follows from the record of an item: its price, category and place.
namespace ItemDatabase
{
inline constexpr int GOLD_ITEM_ID = 19;
inline constexpr std::array GEMSTONE_ITEM_IDS = {225, 226, 227, 228, 229, 230, 787};
inline constexpr std::array BOSS_KEY_ITEM_IDS = {267, 268, 269, 270, 271, 272, 691};

/// In the order of the game data, each item followed by its cosmetic variants.
inline OrderedMap<int, ItemEntry> ItemList;
/// The tools of each skill, each followed by its variants.
inline OrderedMap<Skill, std::vector<int>> ToolsBySkill;

/// The records are used where they lie and must live until the program ends.
void Initialize(Collection<Item> &items);

/// Throws for an id that no item has.
const Item &GetItem(int itemId);
/// Null for such an id.
const Item *FindItem(int itemId);
std::vector<const Item *> GetItems(const std::vector<int> &itemIds);
/// Null for a skill without a pet.
const Item *GetPetOfSkill(Skill skill);
/// The variant with that effect of an item or of one of its variants; null when there is none.
const Item *TryGetItemIdOfCosmeticVariant(int itemId, WeaponEffectType effect);

/// What the game shop pays for one piece.
int GetItemSellValue(const Item &item, const PlayerFacts &player = PlayerFacts::Local());
ItemCategory GetItemCategory(const Item &item);

/// The lowest comes first. Sorting throws for a category without a priority.
using CategoryPriority = OrderedMap<ItemCategory, int>;

/// The first category comes first.
CategoryPriority PrioritiesOf(const std::vector<ItemCategory> &orderedCategories);

/// Negative when `a` comes first. This is no strict order, `std::sort` may fail on it: use `GetSortedOrder`.
int CompareItemsByTypeAndLevelOrValue(const Item &a, const Item &b, std::string_view primarySuffix,
                                      std::string_view secondarySuffix);
/// The places of the items in sorted order, the same on client and server.
std::vector<size_t> GetSortedOrder(const std::vector<const Item *> &items, const CategoryPriority &priority);

// Without a caller in the game.
/// The name of the item's picture.
std::string GetItemSpriteName(const Item &item);
/// Like `CompareItemsByTypeAndLevelOrValue`, but by category.
int SortTwoItems(const Item &a, const Item &b, const CategoryPriority &priority);
} // namespace ItemDatabase
