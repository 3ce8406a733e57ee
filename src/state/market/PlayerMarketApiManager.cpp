/*
 * Fetches market prices, trade volumes, player shops and trade histories from the web API. Each
 * public method only describes its query in a QueryInfo, and RunQuery does the shared work: it
 * builds the path, waits for the answer, and logs problems. A standard exception during the
 * request does not reach the caller but is recorded in the returned response, so callers must
 * check that before using the data.
 */
#include "state/market/PlayerMarketApiManager.h"

#include "base/Log.h"
#include "ui/popups/Popups.h"

namespace
{
// Ignores the reason, but needs the parameter to fit QueryInfo::Notify.
void ShowGenericError(const std::string &)
{
    Popups::ShowError("api_communication_failed");
}

// Only the reason is escaped, so that the line breaks around it still work as markup.
void ShowErrorMessage(const std::string &reason)
{
    Popups::ShowMessage("Error: " + Markup::Escape(reason) + "<br><br>Try again in a minute.");
}

// Passed to RunQuery by value, so that the texts stay alive while the coroutine waits. Fields that
// a query does not name keep their defaults, and the named ones must follow the order of
// declaration.
struct QueryInfo {
    // Must end with a slash, because RunQuery adds none before LastSegment.
    std::string BasePath;
    std::string LastSegment; ///< The end of the URL's path. Special characters are escaped.
    // Either empty or a query string with its leading question mark. It is appended without
    // escaping.
    std::string Parameters;
    // What the log messages call the requested data, such as "player shop".
    std::string NameInStartMessage;
    std::string NameInErrorMessage;
    // If empty, a response without data is not logged.
    std::string NameInEmptyResponseMessage;
    // Called only after an exception. If null, the failure is logged without a popup.
    void (*Notify)(const std::string &reason) = nullptr;
    bool HasLoadingPopup = true; ///< Whether to close the loading popup at the end.
};

/// Runs a web query, and closes the loading popup when it finishes. If the query is stopped, the popup stays
/// open, because the next query may already use it.
template<class Response>
PlayerMarketApiManager::Query<Response> RunQuery(QueryInfo query)
{
    // Declared outside the try block, because it is also returned after a failure.
    WebResponse<Response> response;
    try {
        // For item 42, GetLatestPrices gives
        // /PlayerMarket/items/prices/latest/42?includeAveragePrice=True. Only the middle part is
        // escaped, since it can be a player's name.
        const auto path =
            query.BasePath + SkarvelinAPIManager::PathSegment(query.LastSegment) + query.Parameters;
        Log::Info("Fetching " + query.NameInStartMessage + " from " + SkarvelinAPIManager::BaseApiUrl() +
                  path);
        response = co_await SkarvelinAPIManager::Get<Response>(path);
        // A response without data raises no exception, so it is reported here and does not trigger
        // Notify.
        if (!response && !query.NameInEmptyResponseMessage.empty())
            Log::Error("Failed to deserialize " + query.NameInEmptyResponseMessage);
    } catch (const std::exception &error) {
        response.Fail(error);
        Log::Error("Error fetching " + query.NameInErrorMessage + ": " + error.what());
        if (query.Notify)
            query.Notify(error.what());
    }
    // Stands after the try block to run after success and failure alike. A destructor would also
    // run when a waiting query is stopped, and would close the popup then.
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
                                       .NameInStartMessage = "suggested price",
                                       .NameInErrorMessage = "item guide price",
                                       .Notify = ShowGenericError});
}

PlayerMarketApiManager::Query<ItemPriceDetails>
PlayerMarketApiManager::GetLatestComprehensivePrices(int itemId)
{
    // The start message uses the same name as GetLatestPrices; only the path in the log tells the
    // two queries apart.
    return RunQuery<ItemPriceDetails>({.BasePath = "/PlayerMarket/items/prices/latest/comprehensive/",
                                       .LastSegment = std::to_string(itemId),
                                       .NameInStartMessage = "suggested price",
                                       .NameInErrorMessage = "comprehensive item price history",
                                       .Notify = ShowGenericError});
}

PlayerMarketApiManager::Query<std::vector<ItemVolumeHistory>> PlayerMarketApiManager::GetTopItemsByVolume()
{
    // Leaves the loading popup alone and sets no Notify, so a failure shows up only in the log and
    // the response.
    return RunQuery<std::vector<ItemVolumeHistory>>({.BasePath = "/PlayerMarket/items/volume/",
                                                     .LastSegment = "history",
                                                     .Parameters = "?limit=9",
                                                     .NameInStartMessage = "top items by volume",
                                                     .NameInErrorMessage = "top items by volume",
                                                     .NameInEmptyResponseMessage = "top items by volume",
                                                     .HasLoadingPopup = false});
}

PlayerMarketApiManager::Query<PlayerShopObject>
PlayerMarketApiManager::GetPlayerShopAsync(std::string username, bool showPopupOnException)
{
    // showPopupOnException covers exceptions only. A shop response without data is logged but
    // shows no popup, whatever the flag says.
    return RunQuery<PlayerShopObject>({.BasePath = "/PlayerMarket/shops/",
                                       .LastSegment = std::move(username),
                                       .NameInStartMessage = "player profile",
                                       .NameInErrorMessage = "player shop",
                                       .NameInEmptyResponseMessage = "player shop",
                                       .Notify = showPopupOnException ? ShowErrorMessage : nullptr});
}

PlayerMarketApiManager::Query<std::vector<FinalizedTradeRecordResult>>
PlayerMarketApiManager::GetPlayerTradeHistoryAsync(std::string username)
{
    // Without Notify, the player sees no error popup from here; the caller learns of a failure
    // from the response.
    return RunQuery<std::vector<FinalizedTradeRecordResult>>(
        {.BasePath = "/PlayerMarket/player/recent/",
         .LastSegment = std::move(username),
         .NameInStartMessage = "player trade history",
         .NameInErrorMessage = "player trade history",
         .NameInEmptyResponseMessage = "player trade history"});
}
