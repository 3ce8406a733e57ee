#pragma once

#include <string>
#include <vector>

#include "base/DateTime.h"
#include "base/Guid.h"
#include "engine/OncePerFrame.h"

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
    static constexpr size_t MostTrades = 1000;

    ~TradingHistory() { SaveTradingHistoryItems(); }

    void LoadTradingHistoryItems();
    void AddItemToTradingHistory(TradedItemObject trade) { SetTradingHistory({std::move(trade)}); }
    /// Appends them all. The file is written at the end of the frame: in a busy shop, many sales come in one.
    void SetTradingHistory(const std::vector<TradedItemObject> &added);
    /// The oldest first.
    const std::vector<TradedItemObject> &SessionTradingHistoryItems() const { return trades; }
    /// Inside the game's own folder.
    static std::string GetFilePath();

private:
    void SaveLater();
    void SaveTradingHistoryItems();

    std::vector<TradedItemObject> trades;
    std::string unsavedFile; ///< empty when it holds them all
    OncePerFrame saving{[this] { SaveTradingHistoryItems(); }};
};
