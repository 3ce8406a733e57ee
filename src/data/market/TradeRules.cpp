/*
 * Decides which items players may trade and how much gold or which item changes hands. The checks
 * read item flags, and the tax and the premium item come from the shared settings on each call, so
 * a settings change applies at once.
 */
#include "data/market/TradeRules.h"

#include <algorithm>
#include <cmath>

#include "data/inventory/InventoryLimits.h"
#include "data/items/ItemDatabase.h"
#include "data/settings/SettingsDatabase.h"

bool TradeRules::IsTradeable(const Item &item)
{
    return !item.CanNotBeTraded && item.ItemId != ItemDatabase::GOLD_ITEM_ID;
}

std::vector<const Item *> TradeRules::GetTradedItems()
{
    std::vector<const Item *> traded;
    for (const auto &[itemId, entry] : ItemDatabase::ItemList) {
        if (entry.IsCosmeticVariant()) // avoids creating the variant's `Item`
            continue;
        const Item &item = *entry;
        if (IsTradeable(item) && !item.Discontinued && item.CosmeticScrollEffect == WeaponEffectType::None)
            traded.push_back(&item);
    }
    return traded;
}

std::int64_t TradeRules::GoldAfterTax(std::int64_t gold)
{
    const double tax = SettingsDatabase::SharedSettings().PlayerShopTaxPercentage;
    if (tax <= 0)
        return gold;
    // The result is rounded up, so the fraction goes to the seller: 99 gold at 5 % tax leaves
    // 94.05, which becomes 95. The lower bound keeps a tax of 100 % from leaving nothing.
    return InventoryLimits::ToWholeGold(std::max(1.0, std::ceil(double(gold) - double(gold) * tax / 100)));
}

int TradeRules::GetReceivedItemId(int itemId)
{
    const int premiumItem =
        SettingsDatabase::SharedSettings().PremiumPermanentItemId; // 0 if the game has no such item
    return premiumItem != 0 && itemId == premiumItem ? BoundPremiumItemId : itemId;
}
