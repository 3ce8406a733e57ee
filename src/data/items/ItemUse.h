#pragma once

#include "base/DateTime.h"
#include "data/inventory/ItemSlots.h"
#include "data/skilling/TaskCompletion.h"

/// The rules of selling items and of using them up, for both sides.
namespace ItemUse
{
// The game shop
/// No single sale may be worth more.
inline constexpr std::int64_t MaxGoldForSale = 2'000'000'000;
enum class SaleError { None, NotForSale, ValueTooHigh, TooMuchGold };
SaleError CheckSale(const Item &item, int amount, const PlayerFacts &player = PlayerFacts::Local());
std::int64_t GetPrice(const Item &item, int amount, const PlayerFacts &player = PlayerFacts::Local());
ItemExchange Sell(const Item &item, int amount, const PlayerFacts &player = PlayerFacts::Local());

// What the player does not keep
bool FitsIntoClanVault(const Item &item);
/// Some items can be given away only by accounts that are a few days old.
bool MayBeGivenAway(const Item &item, DateTime accountCreated);

/// One chest goes and one stack comes, in turn.
ItemExchange OpenChests(const Item &chest, const std::vector<ItemStack> &loot);

// The pages of the titans, six of which make a scroll
inline constexpr std::array BossPages = {685, 686, 687, 688, 689, 690};
inline constexpr int BossScroll = 691;
/// How many scrolls the player's pages are enough for.
int CountPageSets(const ItemSlots &inventory);
bool HasRoomForScrolls(const ItemSlots &inventory, int scrolls,
                       const PlayerFacts &player = PlayerFacts::Local());
ItemExchange JoinPages(int scrolls);

// Cosmetic effects
/// What the scroll makes of an item; null for what is not worn, or looks like that already.
const Item *FindCosmeticResult(const Item &item, const Item &scroll);
/// Throws without a result.
ItemExchange ApplyCosmeticEffect(const Item &item, const Item &scroll);
/// A cosmetic variant becomes what it was made from.
ItemExchange ClearCosmeticEffect(const Item &variant);

/// The task that teaches as much as breaking one of these gemstones does; null when none uses them.
const JobTask *FindTaskOfGemstone(const Item &gemstone);
/// What that teaches. Throws for what no such task uses.
ExperienceGain BreakGemstones(const Item &gemstone, int amount,
                              const PlayerFacts &player = PlayerFacts::Local());
} // namespace ItemUse
