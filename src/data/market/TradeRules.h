#pragma once

#include <cstdint>
#include <vector>

struct Item;

/// Rules for trading items and gold between players.
namespace TradeRules
{
bool IsTradeable(const Item &item);
/// All items that can be traded on the market, in the order of the game data.
std::vector<const Item *> GetTradedItems();

/// The gold that the seller gets, at least 1.
std::int64_t GoldAfterTax(std::int64_t gold);

/// The id of the item that the buyer receives. Usually the same, but the item for a premium account can be
/// traded only once: the buyer receives a version that is bound to the account.
int GetReceivedItemId(int itemId);
} // namespace TradeRules
