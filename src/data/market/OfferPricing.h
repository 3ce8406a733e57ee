#pragma once

#include "base/Decimal.h"

/// Calculations for the form that creates a market offer.
namespace OfferPricing
{
/// Changes the price by five percent, for the buttons of the form. The result is truncated, but it differs
/// from the old price by at least 1 and never falls below 1.
int RaiseByFivePercent(int price);
int LowerByFivePercent(int price);

/// True if the total is at least 1 and no more gold than a player can own.
bool IsValidTotal(std::int64_t total);
/// The gold that the seller gets after tax. `std::nullopt` if the tax is less than one coin.
std::optional<std::int64_t> PreviewAfterTax(std::int64_t total);

/// `IsExpensive` is true if the price is more than 20 % above the daily average, `IsCheap` if it is more than
/// 20 % below. The form then warns the player.
bool IsExpensive(int price, int dailyAverage);
bool IsCheap(int price, int dailyAverage);
} // namespace OfferPricing
