#include "data/shop/ShopDatabase.h"

#include "base/Log.h"

STRICT_RECORD(ShopEntryMultipleItems, ItemId, Amount, Cost, SkillRequirements)
TOLERANT_RECORD(ShopItem, EntityId, Cost, DescriptionLocalizationKey, RewardType, ShopType, CategoryType,
                MultipleItemEntries)
STRICT_RECORD(Collection<ShopItem>, _id, Items)

void ShopDatabase::Initialize(Collection<ShopItem> &items)
{
    SortedShopItems.clear();
    ItemsByShopType.Clear();
    for (auto &item : items.All()) {
        item.OrderId = int(SortedShopItems.size());
        SortedShopItems.push_back(&item);
        auto *listings = ItemsByShopType.Find(item.ShopType);
        if (!listings)
            listings = &ItemsByShopType.Add(item.ShopType, {});
        listings->push_back(&item);
    }
    Log::Info("Loaded " + std::to_string(ItemsByShopType.Size()) + " shop types and " +
              std::to_string(SortedShopItems.size()) + " total items!");
    for (const auto &[type, listings] : ItemsByShopType)
        Log::Info("Shop type: " + EnumName(type) + " has " + std::to_string(listings.size()) + " items");
}
