#pragma once

#include "data/loading/Collection.h"
#include "data/skilling/SkillRequirement.h"

/// One tier of a mastery cape. The shop has a single listing for all tiers of a cape.
struct ShopEntryMultipleItems {
    int ItemId = 0;
    int Amount = 0;
    int Cost = 0;
    std::vector<SkillRequirement> SkillRequirements;
};

/// A listing of the game shop: an item, an upgrade, or a mastery cape.
struct ShopItem {
    int EntityId = 0; ///< item id, or number of an `UpgradeType`
    int Cost = 0;     ///< gold
    std::string DescriptionLocalizationKey;
    ::RewardType RewardType = {};
    ::ShopType ShopType = {};
    ::CategoryType CategoryType = {};
    std::vector<ShopEntryMultipleItems> MultipleItemEntries;
    int OrderId = 0; ///< the listing's id in messages: its position in the game data
};

/// The listings of the game shop, in the order of the game data.
namespace ShopDatabase
{
inline std::vector<const ShopItem *> SortedShopItems;
inline OrderedMap<ShopType, std::vector<const ShopItem *>> ItemsByShopType;

void Initialize(Collection<ShopItem> &items);
} // namespace ShopDatabase
