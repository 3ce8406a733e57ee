#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/SkarvelinAPIManager.h"
#include "messages/MarketRecords.h"

/// Reads market data from the web API. Trading itself uses messages to the game server.
///
/// A response is empty if the query has failed or has found nothing. All queries except `GetTopItemsByVolume`
/// close the loading popup when they finish. Run them in a routine that is stopped when the player starts
/// another query or leaves the page. Otherwise an old result could replace a newer one, or an error could
/// appear on another page.
namespace PlayerMarketApiManager
{
template<class Response>
using Query = Routine<WebResponse<Response>>;

/// Shows an error to the player if the query fails.
Query<GuidePriceResult> GetLatestPrices(int itemId);
Query<ItemPriceDetails> GetLatestComprehensivePrices(int itemId);
/// Most traded items first.
Query<std::vector<ItemVolumeHistory>> GetTopItemsByVolume();
/// The response is empty if the player is unknown.
Query<PlayerShopObject> GetPlayerShopAsync(std::string username, bool showPopupOnException);
/// Newest trades first.
Query<std::vector<FinalizedTradeRecordResult>> GetPlayerTradeHistoryAsync(std::string username);
} // namespace PlayerMarketApiManager
