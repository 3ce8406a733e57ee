#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/SkarvelinAPIManager.h"
#include "messages/MarketRecords.h"

/// What the web API tells of the market. It only reads: whoever trades sends messages to the game server.
///
/// Each answer is empty when the query has failed or found nobody. All but the top items, for which nobody
/// waits, close the loading popup that their caller may have opened. They come in any order: await them in a
/// routine that the next question stops, and whoever leaves the page, or he would be told elsewhere of a
/// failure.
namespace PlayerMarketApiManager
{
template<class Answer>
using Query = Routine<WebResponse<Answer>>;

/// A failure of these two is also told to the player.
Query<GuidePriceResult> GetLatestPrices(int itemId);
Query<ItemPriceDetails> GetLatestComprehensivePrices(int itemId);
/// The most traded first.
Query<std::vector<ItemVolumeHistory>> GetTopItemsByVolume();
/// Nothing for a player whom nobody knows.
Query<PlayerShopObject> GetPlayerShopAsync(std::string username, bool showPopupOnException);
/// The newest first.
Query<std::vector<FinalizedTradeRecordResult>> GetPlayerTradeHistoryAsync(std::string username);
} // namespace PlayerMarketApiManager
