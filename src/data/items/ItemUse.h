#pragma once

#include "base/DateTime.h"
#include "data/inventory/ItemSlots.h"
#include "data/skilling/TaskCompletion.h"

/// Rules for selling, using and giving away items. Shared by client and server.
namespace ItemUse
{
// Selling to the game shop

/// The maximum gold for a single sale.
inline constexpr std::int64_t MaxGoldForSale = 2'000'000'000;
enum class SaleError { None, NotForSale, ValueTooHigh, TooMuchGold };
SaleError CheckSale(const Item &item, int amount, const PlayerFacts &player = PlayerFacts::Local());
std::int64_t GetPrice(const Item &item, int amount, const PlayerFacts &player = PlayerFacts::Local());
ItemExchange Sell(const Item &item, int amount, const PlayerFacts &player = PlayerFacts::Local());

// Giving items away
bool FitsIntoClanVault(const Item &item);
/// False if the item can only be given away by older accounts and the account is too new.
bool MayBeGivenAway(const Item &item, DateTime accountCreated);

/// The inventory changes for opened chests. `loot` has one stack for each chest. Each chest is removed before
/// its loot is added.
ItemExchange OpenChests(const Item &chest, const std::vector<ItemStack> &loot);

// Boss pages are items of six kinds. One page of each kind makes a scroll.
inline constexpr std::array BossPages = {685, 686, 687, 688, 689, 690};
inline constexpr int BossScroll = 691;
/// The number of scrolls that the player can make from the pages in the inventory.
int CountPageSets(const ItemSlots &inventory);
bool HasRoomForScrolls(const ItemSlots &inventory, int scrolls,
                       const PlayerFacts &player = PlayerFacts::Local());
ItemExchange CombinePages(int scrolls);

// Cosmetic effects

/// The item with the effect of a cosmetic scroll; `nullptr` if it cannot have the effect or already has it.
const Item *FindCosmeticResult(const Item &item, const Item &scroll);
/// Throws if the scroll has no effect on the item.
ItemExchange ApplyCosmeticEffect(const Item &item, const Item &scroll);
/// Changes the variant back to the original item.
ItemExchange ClearCosmeticEffect(const Item &variant);

/// The crafting task that uses the gemstone; `nullptr` if there is none. Breaking the gemstone gives the same
/// experience as the task.
const JobTask *FindTaskOfGemstone(const Item &gemstone);
/// The experience for breaking gemstones. Throws if no crafting task uses the gemstone.
ExperienceGain BreakGemstones(const Item &gemstone, int amount,
                              const PlayerFacts &player = PlayerFacts::Local());
} // namespace ItemUse
