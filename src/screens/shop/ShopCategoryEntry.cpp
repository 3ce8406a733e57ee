#include "screens/shop/ShopCategoryEntry.h"

#include "base/EnumKey.h"
#include "data/items/ItemDatabase.h"
#include "data/shop/ShopDatabase.h"

ShopCategoryEntry::ShopCategoryEntry(Screen *parent, CategoryType type) : Screen(parent), Type(type)
{
    title.SetKeyRuntime(EnumKey(type));
    title.UpdateLocalization();
}

ShopEntry &ShopCategoryEntry::Add(const ShopItem &listing)
{
    // Scrolls and the like come before what is worn, the newest first.
    const bool comesFirst = Type == CategoryType::Cosmetics && listing.RewardType == RewardType::Item &&
                            ItemDatabase::GetItem(listing.EntityId).EquipmentSlot == EquipmentSlot::None;
    return cards.Insert(comesFirst ? 0 : cards.Size(), listing);
}
