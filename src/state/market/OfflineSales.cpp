/*
 * Condenses the listings sold while the player was away into one entry per item, and announces the
 * entries as timed toasts. Summarize only calculates, and ShowToasts only displays and logs;
 * neither adds gold to the inventory.
 */
#include "state/market/OfflineSales.h"

#include <algorithm>

#include "base/Log.h"
#include "base/NumericExtensions.h"
#include "data/items/ItemDatabase.h"
#include "data/market/TradeRules.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "ui/popups/Popups.h"

namespace
{
void ShowToast(const TradedItemObject &sale)
{
    const auto &item = ItemDatabase::GetItem(sale.ItemId);
    Popups::ShowLocalizedToast("shop", "received_gold_from_offline_sales",
                               {NumericExtensions::ToKMB(sale.Gold), sale.Amount, item},
                               {.customAnimationTime = 30});
    Log::Info("Received " + std::to_string(sale.Gold) + " gold from offline sales of " +
              std::to_string(sale.Amount) + ' ' + item.GetLocalizedName(true));
}
} // namespace

std::vector<TradedItemObject> OfflineSales::Summarize(const std::vector<ShopListingItem> &listings)
{
    std::vector<TradedItemObject> sales;
    for (const auto &listing : listings) {
        auto sale = std::ranges::find(sales, listing.ItemId, &TradedItemObject::ItemId);
        // The first listing of an item creates its entry and sets its Price; later listings with
        // other prices add only to Amount and Gold.
        if (sale == sales.end())
            sale = sales.insert(sale, {.UniqueId = Guid::New(),
                                       .ItemId = listing.ItemId,
                                       .Price = listing.Price,
                                       .IsSold = true,
                                       .Timestamp = GameTime::Now().ToLocal()});
        sale->Amount += listing.Amount;
        // Tax is applied to each listing before summing. The product is calculated in 64 bits,
        // since 50,000 items at 100,000 gold make 5,000,000,000, too much for 32 bits.
        sale->Gold += TradeRules::GoldAfterTax(std::int64_t(listing.Amount) * listing.Price);
    }
    return sales;
}

Routine<> OfflineSales::ShowToasts(std::vector<TradedItemObject> sales)
{
    co_await Clock::Seconds(1);
    for (const auto &sale : sales) {
        Log::Guard([&] { ShowToast(sale); }); // An unknown item skips only its own toast.
        co_await Clock::Seconds(0.4);
    }
}
