#include "base/Dialect.h"
#include "base/Log.h"
#include "engine/PersistentData.h"
#include "state/market/PlayerShopManager.h"
#include "state/player/PlayerData.h"

template<>
struct Codec<Guid> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const Guid &) { return false; }
    static void Read(const Json &json, Guid &value)
    {
        const auto guid = Guid::FromText(Codecs::Text(json));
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

/// The trading history of the `PlayerShopManager`.
void PlayerShopManager::LoadTradingHistoryItems()
{
    history.clear();
    const auto text = PersistentData::Read(GetFilePath());
    if (!text || text->empty())
        return;
    try {
        const auto json = ParseJson(*text);
        if (json.is_null())
            return;
        history = ReadRecord<std::vector<TradedItemObject>>(json, Dialect::Saved);
        for (auto &trade : history)
            trade.Timestamp = trade.Timestamp.ToLocal();
        Log::Info("Loaded " + std::to_string(history.size()) + " trading history entries");
    } catch (const std::exception &error) {
        Log::Error(std::string("Exception loading trading history: ") + error.what());
        SaveTradingHistoryItems();
    }
}

void PlayerShopManager::SetTradingHistory(const std::vector<TradedItemObject> &trades)
{
    if (trades.empty())
        return;
    history.insert(history.end(), trades.begin(), trades.end());
    if (history.size() > MostTrades)
        history.erase(history.begin(), history.end() - MostTrades);
    SaveTradingHistoryItems();
}

std::string PlayerShopManager::GetFilePath()
{
    return "TradingHistory/" + PersistentData::FileName(PlayerData::Instance().Username) + ".json";
}

/// A failure is in the log. The history stays in memory.
void PlayerShopManager::SaveTradingHistoryItems() const
{
    if (PersistentData::Write(GetFilePath(), WriteRecord(history, Dialect::Saved)))
        Log::Info("Saved " + std::to_string(history.size()) + " trading history entries");
}
