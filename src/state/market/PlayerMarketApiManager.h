#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Routine.h"
#include "messages/MarketRecords.h"

/// What the web API tells of the market. It only reads: whoever trades sends messages to the game server.
///
/// Each answer is empty when the query failed, and closes the loading popup that its caller may have opened.
/// They come in any order: await them in a routine that the next question stops, and whoever leaves the page,
/// or he would be told elsewhere of a failure.
namespace PlayerMarketApiManager
{
/// A failure of these two is also told to the player.
Routine<std::optional<GuidePriceResult>> GetLatestPrices(int itemId);
Routine<std::optional<ItemPriceDetails>> GetLatestComprehensivePrices(int itemId);
/// The most traded first.
Routine<std::optional<std::vector<ItemVolumeHistory>>> GetTopItemsByVolume();
/// Nothing for a player whom nobody knows.
Routine<std::optional<PlayerShopObject>> GetPlayerShopAsync(std::string username, bool showPopupOnException);
/// The newest first.
Routine<std::optional<std::vector<FinalizedTradeRecordResult>>>
GetPlayerTradeHistoryAsync(std::string username);
} // namespace PlayerMarketApiManager
