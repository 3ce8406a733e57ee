#pragma once

#include <string>
#include <vector>

#include "base/DateTime.h"
#include "base/Guid.h"

/// One item that the player has bought or sold in a player's shop.
struct TradedItemObject {
    Guid UniqueId;
    int ItemId = 0;
    std::int64_t Amount = 0;
    int Price = 0; ///< of one piece; 0 for what he has bought
    std::int64_t Gold = 0;
    bool IsSold = false;
    DateTime Timestamp; ///< in local time
};

/// The last trades of each account of this device in players' shops, in a file of its own.
class TradingHistory
{
public:
    static constexpr size_t MaxTrades = 1000;

    void LoadTradingHistoryItems();
    void AddItemToTradingHistory(TradedItemObject trade) { SetTradingHistory({std::move(trade)}); }
    /// Appends them all.
    void SetTradingHistory(const std::vector<TradedItemObject> &added);
    /// The oldest first.
    const std::vector<TradedItemObject> &SessionTradingHistoryItems() const { return trades; }
    /// Inside the game's own folder.
    static std::string GetFilePath();

private:
    void SaveTradingHistoryItems() const;

    std::vector<TradedItemObject> trades;
};
