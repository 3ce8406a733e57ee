#include "screens/shop/ShopCategoryEntry.h"

#include "base/EnumKey.h"
#include "data/items/ItemDatabase.h"
#include "data/shop/ShopDatabase.h"

ShopCategoryEntry::ShopCategoryEntry(ViewModel *parent, CategoryType type) : ViewModel(parent), Type(type)
{
    title.SetKeyRuntime(EnumKey(type));
    title.UpdateLocalization();
}

ShopEntry &ShopCategoryEntry::Add(const ShopItem &listing)
{
    // Among the cosmetics, items that cannot be equipped come first, such as scrolls. The newest one is at
    // the top.
    const bool comesFirst = Type == CategoryType::Cosmetics && listing.RewardType == RewardType::Item &&
                            ItemDatabase::GetItem(listing.EntityId).EquipmentSlot == EquipmentSlot::None;
    return cards.Insert(comesFirst ? 0 : cards.Size(), listing);
}
