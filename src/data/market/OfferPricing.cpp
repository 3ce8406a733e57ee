/*
 * Computes the prices, tax preview and warnings for a new offer. The functions are independent of
 * each other; the tax rate and the largest total come from the game data.
 */
#include "data/market/OfferPricing.h"

#include <algorithm>

#include "base/NumericExtensions.h"
#include "data/inventory/InventoryLimits.h"
#include "data/settings/SettingsDatabase.h"

using NumericExtensions::ToInt;

int OfferPricing::RaiseByFivePercent(int price)
{
    const int raised = ToInt(float(price) * 1.05f);
    // A price of 10 gives 10.5, truncated to 10, so it becomes 11 instead.
    return raised == price ? ToInt(double(price) + 1) : raised;
}

int OfferPricing::LowerByFivePercent(int price)
{
    return std::max(1, ToInt(float(price) * 0.95f));
}

bool OfferPricing::IsValidTotal(std::int64_t total)
{
    return total >= 1 && total <= InventoryLimits::MaxStack();
}

std::optional<std::int64_t> OfferPricing::PreviewAfterTax(std::int64_t total)
{
    const Decimal percentage(SettingsDatabase::SharedSettings().PlayerShopTaxPercentage);
    const auto tax = Decimal(total) * percentage / Decimal(100);
    if (tax < Decimal(1))
        return std::nullopt;
    // Negating before and after `Floor` rounds up: at 5 % tax, a total of 30 leaves 28.5, so the
    // seller gets 29.
    const auto received = -(-(Decimal(total) - tax)).Floor(); // rounded up
    return std::max<std::int64_t>(1, received.ToInteger());
}

bool OfferPricing::IsExpensive(int price, int dailyAverage)
{
    return price > ToInt(float(dailyAverage) * 1.2f);
}

bool OfferPricing::IsCheap(int price, int dailyAverage)
{
    return price < ToInt(float(dailyAverage) * 0.8f);
}
