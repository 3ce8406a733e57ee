#pragma once

#include "base/Decimal.h"

/// What the form for a new offer works out while the player types.
namespace OfferPricing
{
/// The buttons for five percent more or less. They compute in single precision and cut off, but always move
/// the price, and never below 1.
int RaiseByFivePercent(int price);
int LowerByFivePercent(int price);

/// No offer may be worth nothing, or more than anybody can own.
bool IsValidTotal(std::int64_t total);
/// What a seller is told that he will get. Nothing while the tax takes less than one coin.
std::optional<std::int64_t> PreviewAfterTax(std::int64_t total);

/// Whether the price is so far off the daily average that the player should think again.
bool IsExpensive(int price, int dailyAverage);
bool IsCheap(int price, int dailyAverage);
} // namespace OfferPricing
