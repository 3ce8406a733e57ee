#include "state/market/PlayerMarketApiManager.h"

#include "base/Log.h"
#include "ui/popups/Popups.h"

namespace
{
void NotifyOfFailure(const std::string &)
{
    Popups::ShowError("api_communication_failed");
}

void TellReason(const std::string &reason)
{
    Popups::ShowMessage("Error: " + Markup::Escape(reason) + "<br><br>Try again in a minute.");
}

struct Question {
    std::string Path;    ///< The part of the URL's path before `Subject`.
    std::string Subject; ///< One path segment. Special characters are escaped.
    std::string Parameters;
    std::string Purpose; ///< What is fetched, for the log.
    std::string Failure; ///< What is fetched, for the log message after an error.
    std::string Missing; ///< What is fetched, for the log message after an empty response. Empty: not logged.
    void (*Notify)(const std::string &reason) = nullptr;
    bool IsWaitedFor = true; ///< Whether the caller has opened the loading popup.
};

/// Runs a query. Closes the loading popup only if the query finishes: a stopped query no longer owns the
/// popup.
template<class Answer>
PlayerMarketApiManager::Query<Answer> Ask(Question question)
{
    WebResponse<Answer> answer;
    try {
        const auto path =
            question.Path + SkarvelinAPIManager::PathSegment(question.Subject) + question.Parameters;
        Log::Info("Fetching " + question.Purpose + " from " + SkarvelinAPIManager::BaseApiUrl() + path);
        answer = co_await SkarvelinAPIManager::Get<Answer>(path);
        if (!answer && !question.Missing.empty())
            Log::Error("Failed to deserialize " + question.Missing);
    } catch (const std::exception &error) {
        answer.Fail(error);
        Log::Error("Error fetching " + question.Failure + ": " + error.what());
        if (question.Notify)
            question.Notify(error.what());
    }
    if (question.IsWaitedFor)
        Popups::HideLoading();
    co_return answer;
}
} // namespace

PlayerMarketApiManager::Query<GuidePriceResult> PlayerMarketApiManager::GetLatestPrices(int itemId)
{
    return Ask<GuidePriceResult>({.Path = "/PlayerMarket/items/prices/latest/",
                                  .Subject = std::to_string(itemId),
                                  .Parameters = "?includeAveragePrice=True",
                                  .Purpose = "suggested price",
                                  .Failure = "item guide price",
                                  .Notify = NotifyOfFailure});
}

PlayerMarketApiManager::Query<ItemPriceDetails>
PlayerMarketApiManager::GetLatestComprehensivePrices(int itemId)
{
    return Ask<ItemPriceDetails>({.Path = "/PlayerMarket/items/prices/latest/comprehensive/",
                                  .Subject = std::to_string(itemId),
                                  .Purpose = "suggested price",
                                  .Failure = "comprehensive item price history",
                                  .Notify = NotifyOfFailure});
}

PlayerMarketApiManager::Query<std::vector<ItemVolumeHistory>> PlayerMarketApiManager::GetTopItemsByVolume()
{
    return Ask<std::vector<ItemVolumeHistory>>({.Path = "/PlayerMarket/items/volume/",
                                                .Subject = "history",
                                                .Parameters = "?limit=9",
                                                .Purpose = "top items by volume",
                                                .Failure = "top items by volume",
                                                .Missing = "top items by volume",
                                                .IsWaitedFor = false});
}

PlayerMarketApiManager::Query<PlayerShopObject>
PlayerMarketApiManager::GetPlayerShopAsync(std::string username, bool showPopupOnException)
{
    return Ask<PlayerShopObject>({.Path = "/PlayerMarket/shops/",
                                  .Subject = std::move(username),
                                  .Purpose = "player profile",
                                  .Failure = "player shop",
                                  .Missing = "player shop",
                                  .Notify = showPopupOnException ? TellReason : nullptr});
}

PlayerMarketApiManager::Query<std::vector<FinalizedTradeRecordResult>>
PlayerMarketApiManager::GetPlayerTradeHistoryAsync(std::string username)
{
    return Ask<std::vector<FinalizedTradeRecordResult>>({.Path = "/PlayerMarket/player/recent/",
                                                         .Subject = std::move(username),
                                                         .Purpose = "player trade history",
                                                         .Failure = "player trade history",
                                                         .Missing = "player trade history"});
}
