#pragma once

#include "data/loading/Collection.h"
#include "data/skilling/SkillRequirement.h"

/// A tier of a cape that the shop sells.
struct ShopEntryMultipleItems {
    int ItemId = 0;
    int Amount = 0;
    int Cost = 0;
    std::vector<SkillRequirement> SkillRequirements;
};

/// A listing of the game shop.
struct ShopItem {
    int EntityId = 0; ///< an item, or the number of an upgrade
    int Cost = 0;     ///< gold
    std::string DescriptionLocalizationKey;
    ::RewardType RewardType = {};
    ::ShopType ShopType = {};
    ::CategoryType CategoryType = {};
    std::vector<ShopEntryMultipleItems> MultipleItemEntries;
    int OrderId = 0; ///< place in the game data, by which messages name the listing
};

/// What the game shop sells, in the order of the game data.
namespace ShopDatabase
{
inline std::vector<const ShopItem *> SortedShopItems;
inline OrderedMap<ShopType, std::vector<const ShopItem *>> ItemsByShopType;

void Initialize(Collection<ShopItem> &items);
} // namespace ShopDatabase
