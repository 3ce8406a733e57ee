#pragma once

#include "data/loading/Collection.h"
#include "data/skilling/SkillRequirement.h"

/// One of the items in a shop listing that has multiple items: a tier of a mastery cape.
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
    int OrderId = 0; ///< position in the order of the game data; identifies the listing in messages
};

/// The listings of the game shop, in the order of the game data.
namespace ShopDatabase
{
inline std::vector<const ShopItem *> SortedShopItems;
inline OrderedMap<ShopType, std::vector<const ShopItem *>> ItemsByShopType;

void Initialize(Collection<ShopItem> &items);
} // namespace ShopDatabase
