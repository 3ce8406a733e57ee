#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/SkarvelinAPIManager.h"
#include "messages/MarketRecords.h"

/// Loads market data from the web API. To trade, the client sends messages to the game server instead.
///
/// The result is empty if the query has failed or has found nothing. All queries except `GetTopItemsByVolume`
/// close the loading popup when they finish. Stop a query when the player starts another one or leaves the
/// page. Otherwise it could show an old result, or an error on another page.
namespace PlayerMarketApiManager
{
template<class Response>
using Query = Routine<WebResponse<Response>>;

/// The best current offers for an item, and its average price. Shows an error if the query fails.
Query<GuidePriceResult> GetLatestPrices(int itemId);
/// All current offers for an item, and its average prices over several periods. Shows an error if the query
/// fails.
Query<ItemPriceDetails> GetLatestComprehensivePrices(int itemId);
/// The items that were traded most, in descending order.
Query<std::vector<ItemVolumeHistory>> GetTopItemsByVolume();
/// Loads the shop of a player. The result is empty if the player does not exist.
Query<PlayerShopObject> GetPlayerShopAsync(std::string username, bool showPopupOnException);
/// The player's trades in the market, newest first.
Query<std::vector<FinalizedTradeRecordResult>> GetPlayerTradeHistoryAsync(std::string username);
} // namespace PlayerMarketApiManager
