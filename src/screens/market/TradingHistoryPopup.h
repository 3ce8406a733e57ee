#pragma once

#include <optional>

#include "data/market/MarketOffers.h"
#include "screens/market/TradingHistoryEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// The player's last trades on the market. The web is asked once for each login, and what comes to its end
/// later is added.
class TradingHistoryPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    SCREEN(TradingHistoryPopup)
    WIDGET(summary) ///< how many there are
    ROWS(TradingHistoryEntry, entries)

public:
    TradingHistoryPopup();

    /// Until then there is nothing to show: whoever opens it asks the web first.
    bool IsFilled() const { return trades.has_value(); }
    /// The newest first.
    void Fill(std::vector<FinalizedTradeRecordResult> answer);
    void AddEntry(const OwnOffer &offer);
    void ResetState() override { trades.reset(); }

private:
    void Refresh();

    std::optional<std::vector<FinalizedTradeRecordResult>> trades;
    Subscriptions always; ///< also while it is closed
};
