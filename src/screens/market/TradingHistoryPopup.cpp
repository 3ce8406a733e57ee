#include "screens/market/TradingHistoryPopup.h"

#include "state/market/PlayerMarket.h"
#include "state/player/PlayerData.h"
#include "ui/text/Markup.h"

namespace
{
constexpr size_t MaxEntries = 20;
} // namespace

TradingHistoryPopup::TradingHistoryPopup()
{
    subscriptions.Subscribe(PlayerMarket::OnTradeFinished,
                            [this](const PlayerOffer &offer) { AddEntry(offer); });
    KeepFresh([this] { Refresh(); }, PlayerMarket::OnTradeFinished);
}

void TradingHistoryPopup::Fill(std::vector<FinalizedTradeRecordResult> newTrades)
{
    newTrades.resize(std::min(newTrades.size(), MaxEntries));
    trades = std::move(newTrades);
}

void TradingHistoryPopup::AddEntry(const PlayerOffer &offer)
{
    if (!trades)
        return;
    trades->insert(trades->begin(), CreateTradeRecord(offer, PlayerData::Instance().Username));
    trades->resize(std::min(trades->size(), MaxEntries));
}

void TradingHistoryPopup::Refresh()
{
    const auto shown = trades.value_or(std::vector<FinalizedTradeRecordResult>());
    summary.SetMarkup(Markup::Localized("trading_history_with_entries", {shown.size(), MaxEntries}));
    entries.Fill(shown);
}
