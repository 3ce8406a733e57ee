#include "screens/market/TradedItemSearch.h"

#include "base/Utf8.h"
#include "data/items/ItemDatabase.h"
#include "data/market/TradeRules.h"
#include "engine/LocalizationManager.h"
#include "state/player/PlayerData.h"

namespace
{
std::string SearchableName(const Item &item)
{
    return Utf8::ToSearchText(item.GetLocalizedName(false));
}
} // namespace

TradedItemSearch::TradedItemSearch()
    : newLanguage(LocalizationManager::OnLanguageSet.Subscribe([this] { candidates.clear(); }))
{
}

std::vector<const Item *> TradedItemSearch::Find(std::string_view part, size_t maxCount)
{
    if (candidates.empty())
        for (const auto *item : TradeRules::GetTradedItems())
            candidates.push_back({item, SearchableName(*item)});
    const auto wanted = Utf8::ToSearchText(part);
    std::vector<const Item *> found;
    for (auto candidate = candidates.begin();
         !wanted.empty() && candidate != candidates.end() && found.size() < maxCount; ++candidate)
        if (candidate->Name.find(wanted) != std::string::npos)
            found.push_back(candidate->Item);
    return found;
}

std::vector<const Item *> TradedItemSearch::FindOwned(std::string_view part, size_t maxCount)
{
    const auto wanted = Utf8::ToSearchText(part);
    std::vector<const Item *> found;
    if (wanted.empty())
        return found;
    for (const auto *item : PlayerData::Instance().Inventory.GetInventoryItems())
        if (found.size() < maxCount && TradeRules::IsTradeable(*item) &&
            SearchableName(*item).find(wanted) != std::string::npos)
            found.push_back(item);
    return found;
}
