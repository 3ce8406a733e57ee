#pragma once

#include <string>
#include <vector>

#include "base/DateTime.h"
#include "base/Guid.h"

/// An item that the player has bought or sold in a player's shop.
struct TradedItemObject {
    Guid UniqueId;
    int ItemId = 0;
    std::int64_t Amount = 0;
    int Price = 0; ///< Gold for one item. Only set for items that the player has sold.
    std::int64_t Gold = 0;
    bool IsSold = false;
    DateTime Timestamp; ///< In local time.
};

/// The player's last trades in players' shops. Saved on the device, in one file for each account.
class TradingHistory
{
public:
    static constexpr size_t MaxTrades = 1000;

    void LoadTradingHistoryItems();
    void AddItemToTradingHistory(TradedItemObject trade) { SetTradingHistory({std::move(trade)}); }
    /// Adds trades to the saved ones, and removes the oldest if there are too many.
    void SetTradingHistory(const std::vector<TradedItemObject> &newTrades);
    /// All saved trades, oldest first.
    const std::vector<TradedItemObject> &SessionTradingHistoryItems() const { return trades; }
    /// The path of the file, relative to the game's data folder.
    static std::string GetFilePath();

private:
    void SaveTradingHistoryItems() const;

    std::vector<TradedItemObject> trades;
};
