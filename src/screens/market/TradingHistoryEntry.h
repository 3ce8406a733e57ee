#pragma once

#include "messages/MarketRecords.h"
#include "ui/Screen.h"

/// A finished offer in the trading history.
class TradingHistoryEntry : public Screen
{
    SCREEN(TradingHistoryEntry)
    WIDGET(item)
    WIDGET(orderType) ///< Sales are green, purchases are red because they cost gold.
    WIDGET(processedItems)
    WIDGET(time)

public:
    explicit TradingHistoryEntry(Screen *parent) : Screen(parent) {}

    void Setup(const FinalizedTradeRecordResult &trade);
};
