#pragma once

#include <cstdint>
#include <vector>

struct Item;

/// What becomes of gold and goods when players trade.
namespace TradeRules
{
/// Whether it can be offered to other players at all.
bool IsTradeable(const Item &item);
/// All that the market trades, in the order of the game data.
std::vector<const Item *> GetTradedItems();

/// What the seller gets. The tax never takes the last coin.
std::int64_t GoldAfterTax(std::int64_t gold);

/// What reaches a player who takes such an item over from others. The one that unlocks the premium account
/// changes hands once: it arrives as one that is bound to him.
int AsReceived(int itemId);
} // namespace TradeRules
