#pragma once

#include <optional>

#include "data/market/MarketOffers.h"
#include "screens/market/TradingHistoryEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Lists the player's last trades on the market. They are requested once per login; offers that finish later
/// are added.
class TradingHistoryPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(TradingHistoryPopup)
    WIDGET(summary) ///< Number of listed trades.
    ROWS(TradingHistoryEntry, entries)

public:
    TradingHistoryPopup();

    /// False until `Fill` has been called. The caller requests the trades before it opens the popup.
    bool HasReceivedTrades() const { return trades.has_value(); }
    /// Expects the newest trade first.
    void Fill(std::vector<FinalizedTradeRecordResult> newTrades);
    void AddEntry(const PlayerOffer &offer);
    void ResetState() override { trades.reset(); }

private:
    void Refresh();

    std::optional<std::vector<FinalizedTradeRecordResult>> trades;
    Subscriptions subscriptions; ///< Active even while the popup is closed.
};
