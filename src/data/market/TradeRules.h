#pragma once

#include <cstdint>
#include <vector>

struct Item;

/// Rules for trading items and gold between players.
namespace TradeRules
{
/// The premium account item after its purchase. It cannot be traded again.
constexpr int BoundPremiumItemId = 551;

bool IsTradeable(const Item &item);
/// All items that can be traded on the market, in the order of the game data.
std::vector<const Item *> GetTradedItems();

/// The gold that the seller gets after tax, at least 1.
std::int64_t GoldAfterTax(std::int64_t gold);

/// The id of the item that the buyer receives. This is the purchased item itself, except for the premium
/// account item: the buyer receives a version of it that cannot be traded again.
int GetReceivedItemId(int itemId);
} // namespace TradeRules
