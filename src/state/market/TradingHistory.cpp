#include "state/market/TradingHistory.h"

#include "base/JsonFormat.h"
#include "base/Log.h"
#include "engine/PersistentData.h"
#include "state/player/PlayerData.h"

template<>
struct Codec<Guid> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const Guid &) { return false; }
    static void Read(const Json &json, Guid &value)
    {
        const auto guid = Guid::FromText(Codecs::ReadString(json));
        if (!guid)
            throw JsonError("expected a GUID");
        value = *guid;
    }
    static void Write(const Guid &value, std::string &out)
    {
        JsonText::Append(out, std::string_view(value.ToText()));
    }
};

TOLERANT_RECORD(TradedItemObject, UniqueId, ItemId, Amount, Price, Gold, IsSold, Timestamp)

void TradingHistory::LoadTradingHistoryItems()
{
    trades.clear();
    const auto text = PersistentData::Read(GetFilePath());
    if (!text || text->empty())
        return;
    try {
        const auto json = ParseJson(*text);
        if (json.is_null())
            return;
        trades = ReadRecord<std::vector<TradedItemObject>>(json, JsonFormat::Saved);
        for (auto &trade : trades)
            trade.Timestamp = trade.Timestamp.ToLocal();
        Log::Info("Loaded " + std::to_string(trades.size()) + " trading history entries");
    } catch (const std::exception &error) {
        Log::Error(std::string("Exception loading trading history: ") + error.what());
        SaveTradingHistoryItems();
    }
}

void TradingHistory::SetTradingHistory(const std::vector<TradedItemObject> &newTrades)
{
    if (newTrades.empty())
        return;
    trades.insert(trades.end(), newTrades.begin(), newTrades.end());
    if (trades.size() > MaxTrades)
        trades.erase(trades.begin(), trades.end() - MaxTrades);
    SaveTradingHistoryItems();
}

std::string TradingHistory::GetFilePath()
{
    return "TradingHistory/" + PersistentData::FileName(PlayerData::Instance().Username) + ".json";
}

/// Saves the trades on the device. An error is only logged.
void TradingHistory::SaveTradingHistoryItems() const
{
    if (PersistentData::Write(GetFilePath(), WriteRecord(trades, JsonFormat::Saved)))
        Log::Info("Saved " + std::to_string(trades.size()) + " trading history entries");
}
