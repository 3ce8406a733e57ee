#pragma once

#include "messages/MarketRecords.h"
#include "ui/Screen.h"

/// One offer that has come to its end.
class TradingHistoryEntry : public Screen
{
    SCREEN(TradingHistoryEntry)
    WIDGET(item)
    WIDGET(orderType) ///< in its colour: what came in is good, what was spent is not
    WIDGET(processedItems)
    WIDGET(time)

public:
    explicit TradingHistoryEntry(Screen *parent) : Screen(parent) {}

    void Setup(const FinalizedTradeRecordResult &trade);
};
