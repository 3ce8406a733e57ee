#include "state/market/PlayerMarketApiManager.h"

#include "base/Log.h"
#include "ui/popups/Popups.h"

namespace
{
void ShowGenericError(const std::string &)
{
    Popups::ShowError("api_communication_failed");
}

void ShowErrorMessage(const std::string &reason)
{
    Popups::ShowMessage("Error: " + Markup::Escape(reason) + "<br><br>Try again in a minute.");
}

struct QueryInfo {
    std::string BasePath;
    std::string LastSegment; ///< The end of the URL's path. Special characters are escaped.
    std::string Parameters;
    std::string NameAtStart;    ///< Such as "player shop". Written to the log when the query starts.
    std::string NameAfterError; ///< Such as "player shop". Written to the log if the query fails.
    std::string
        NameAfterEmptyResponse; ///< Such as "player shop". Written to the log if the response is empty.
    void (*Notify)(const std::string &reason) = nullptr;
    bool HasLoadingPopup = true; ///< Whether to close the loading popup at the end.
};

/// Runs a web query, and closes the loading popup when it finishes. If the query is stopped, the popup stays
/// open, because the next query may already use it.
template<class Response>
PlayerMarketApiManager::Query<Response> RunQuery(QueryInfo query)
{
    WebResponse<Response> response;
    try {
        const auto path =
            query.BasePath + SkarvelinAPIManager::PathSegment(query.LastSegment) + query.Parameters;
        Log::Info("Fetching " + query.NameAtStart + " from " + SkarvelinAPIManager::BaseApiUrl() + path);
        response = co_await SkarvelinAPIManager::Get<Response>(path);
        if (!response && !query.NameAfterEmptyResponse.empty())
            Log::Error("Failed to deserialize " + query.NameAfterEmptyResponse);
    } catch (const std::exception &error) {
        response.Fail(error);
        Log::Error("Error fetching " + query.NameAfterError + ": " + error.what());
        if (query.Notify)
            query.Notify(error.what());
    }
    if (query.HasLoadingPopup)
        Popups::HideLoading();
    co_return response;
}
} // namespace

PlayerMarketApiManager::Query<GuidePriceResult> PlayerMarketApiManager::GetLatestPrices(int itemId)
{
    return RunQuery<GuidePriceResult>({.BasePath = "/PlayerMarket/items/prices/latest/",
                                       .LastSegment = std::to_string(itemId),
                                       .Parameters = "?includeAveragePrice=True",
                                       .NameAtStart = "suggested price",
                                       .NameAfterError = "item guide price",
                                       .Notify = ShowGenericError});
}

PlayerMarketApiManager::Query<ItemPriceDetails>
PlayerMarketApiManager::GetLatestComprehensivePrices(int itemId)
{
    return RunQuery<ItemPriceDetails>({.BasePath = "/PlayerMarket/items/prices/latest/comprehensive/",
                                       .LastSegment = std::to_string(itemId),
                                       .NameAtStart = "suggested price",
                                       .NameAfterError = "comprehensive item price history",
                                       .Notify = ShowGenericError});
}

PlayerMarketApiManager::Query<std::vector<ItemVolumeHistory>> PlayerMarketApiManager::GetTopItemsByVolume()
{
    return RunQuery<std::vector<ItemVolumeHistory>>({.BasePath = "/PlayerMarket/items/volume/",
                                                     .LastSegment = "history",
                                                     .Parameters = "?limit=9",
                                                     .NameAtStart = "top items by volume",
                                                     .NameAfterError = "top items by volume",
                                                     .NameAfterEmptyResponse = "top items by volume",
                                                     .HasLoadingPopup = false});
}

PlayerMarketApiManager::Query<PlayerShopObject>
PlayerMarketApiManager::GetPlayerShopAsync(std::string username, bool showPopupOnException)
{
    return RunQuery<PlayerShopObject>({.BasePath = "/PlayerMarket/shops/",
                                       .LastSegment = std::move(username),
                                       .NameAtStart = "player profile",
                                       .NameAfterError = "player shop",
                                       .NameAfterEmptyResponse = "player shop",
                                       .Notify = showPopupOnException ? ShowErrorMessage : nullptr});
}

PlayerMarketApiManager::Query<std::vector<FinalizedTradeRecordResult>>
PlayerMarketApiManager::GetPlayerTradeHistoryAsync(std::string username)
{
    return RunQuery<std::vector<FinalizedTradeRecordResult>>(
        {.BasePath = "/PlayerMarket/player/recent/",
         .LastSegment = std::move(username),
         .NameAtStart = "player trade history",
         .NameAfterError = "player trade history",
         .NameAfterEmptyResponse = "player trade history"});
}
