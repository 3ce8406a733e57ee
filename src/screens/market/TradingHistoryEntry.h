#pragma once

#include "messages/MarketRecords.h"
#include "ui/ViewModel.h"

/// A finished offer in the trading history.
class TradingHistoryEntry : public ViewModel
{
    VIEW_MODEL(TradingHistoryEntry)
    WIDGET(item)
    WIDGET(orderType) ///< Sales are green, purchases are red because they cost gold.
    WIDGET(processedItems)
    WIDGET(time)

public:
    explicit TradingHistoryEntry(ViewModel *parent) : ViewModel(parent) {}

    void Setup(const FinalizedTradeRecordResult &trade);
};
