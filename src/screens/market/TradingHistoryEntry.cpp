#include "screens/market/TradingHistoryEntry.h"

#include <cmath>

#include "base/NumberFormat.h"
#include "engine/GameTime.h"
#include "screens/market/OfferTexts.h"
#include "ui/look/GraphicalAssets.h"
#include "ui/text/Markup.h"

using Markup::Localized;
using NumberFormat::Grouped;

void TradingHistoryEntry::Setup(const FinalizedTradeRecordResult &trade)
{
    OfferTexts::ShowItem(item, trade.ItemId);
    OfferTexts::ShowOfferType(orderType, trade.IsBuyOffer);
    orderType.SetColor(trade.IsBuyOffer ? GraphicalAssets::NegativeColour : GraphicalAssets::PositiveColour);
    processedItems.SetMarkup(
        Localized(trade.IsBuyOffer ? "trade_history_items_bought" : "trade_history_items_sold",
                  {Grouped(trade.TotalItemsProcessedInTrade), Grouped(trade.OfferFullAmount),
                   Grouped(trade.TotalGoldProcessedInTrade)}));
    const std::chrono::duration<double, std::ratio<3600>> age = GameTime::Now() - trade.TradeTimestamp;
    time.SetMarkup(Localized("hours_ago", {Grouped(std::nearbyint(age.count()))}));
}
