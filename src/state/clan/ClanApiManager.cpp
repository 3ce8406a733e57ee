/*
 * Wraps five web queries around one shared coroutine. Each function supplies a lambda that builds
 * the URL path and one that reports failures, and RunQuery does the request, the error handling
 * and the closing of the popup. The functions themselves are not coroutines: a ShowLoading at
 * their top runs during the call. The lambdas capture names by value, because the request outlives
 * the function that started it.
 */
#include "state/clan/ClanApiManager.h"

#include "base/Log.h"
#include "engine/SkarvelinAPIManager.h"
#include "ui/popups/Popups.h"

using SkarvelinAPIManager::PathSegment;
using SkarvelinAPIManager::UrlEscaped;

namespace
{
/// Runs a web query. `path` returns the URL path, and throws if it contains an invalid name. `onError`
/// receives any error, or `nullptr` if the response was empty.
template<class Response>
ClanApiManager::Query<Response> RunQuery(std::function<std::string()> path,
                                         std::function<void(const std::exception *)> onError)
{
    std::optional<Response> response;
    try {
        // The path is built inside the try block, so an invalid name ends in onError like a failed
        // request and does not reach the caller as an exception.
        response = co_await SkarvelinAPIManager::Get<Response>(path());
        if (!response)
            onError(nullptr);
    } catch (const std::exception &error) {
        onError(&error);
    }
    // Reached after success, an empty response and an exception alike, so the loading popup cannot
    // stay open after a failure.
    Popups::HideLoading();
    co_return response;
}

std::string DescribeFailedProfile(const std::string &username, const std::exception *error)
{
    // Must come first, since the code below calls what() on the error.
    if (!error)
        return "Failed to deserialize simple player profile for user: " + username;
    // The cast gives null for other error types. A WebError that timed out skips the first text,
    // is no JsonError either, and so is logged as "Unexpected error fetching".
    const auto *webError = dynamic_cast<const WebError *>(error);
    const char *description = webError && !webError->TimedOut          ? "Error fetching"
                              : dynamic_cast<const JsonError *>(error) ? "Error deserializing"
                                                                       : "Unexpected error fetching";
    return std::string(description) + " simple player profile for " + username + ": " + error->what();
}
} // namespace

ClanApiManager::Query<std::vector<ClanLogLine>> ClanApiManager::GetClanLogs(std::string clanName)
{
    const auto path = [clanName] {
        auto path = "/Clan/logs/clan/" + PathSegment(clanName) + "?=limit=500";
        Log::Info("Fetching clan logs profile from " + SkarvelinAPIManager::BaseApiUrl() + path);
        return path;
    };
    return RunQuery<std::vector<ClanLogLine>>(path, [](const std::exception *error) {
        if (!error)
            return Log::Error("Failed to deserialize clan logs");
        Log::Error(std::string("Error fetching clan logs: ") + error->what());
        // The message is shown as markup, so the error text is escaped to keep its special
        // characters from being read as tags. An empty response returns above and is only logged.
        Popups::ShowMessage("Error: " + Markup::Escape(error->what()) + "<br><br>Try again in a minute.");
    });
}

ClanApiManager::Query<std::vector<ClanLogLine>> ClanApiManager::GetClanLogsByMember(std::string clanName,
                                                                                    std::string username)
{
    const auto path = [clanName, username] {
        return "/Clan/logs/clan/" + PathSegment(clanName) + "/" + PathSegment(username) + "?=limit=500";
    };
    return RunQuery<std::vector<ClanLogLine>>(path, [](const std::exception *error) {
        Log::Error(error ? error->what() : "Failed to deserialize clan logs by member");
    });
}

ClanApiManager::Query<ClanRecruitmentPageEntry> ClanApiManager::GetClanRecruitmentPage(std::string clanName)
{
    Popups::ShowLoading();
    const auto path = [clanName] { return "/Clan/recruitment/" + PathSegment(clanName); };
    // The name is captured a second time here, because the log line is written after this function
    // has returned.
    return RunQuery<ClanRecruitmentPageEntry>(path, [clanName](const std::exception *error) {
        Popups::ShowLocalized("guild_not_found");
        if (!error)
            Log::Error("The recruitment page of " + clanName + " is empty");
    });
}

ClanApiManager::Query<std::vector<MostActiveClanResult>>
ClanApiManager::GetMostActiveClansAsync(std::string query)
{
    Popups::ShowLoading();
    // The JSON contains quotes and braces, which have to be escaped inside a query string.
    const auto path = [query] { return "/Clan/most-active?clanQueryInfoJson=" + UrlEscaped(query); };
    return RunQuery<std::vector<MostActiveClanResult>>(path, [](const std::exception *error) {
        Log::Error(std::string("Error fetching most active clans ") + (error ? error->what() : "null"));
        Popups::ShowLocalized("no_clans_found_with_query");
    });
}

ClanApiManager::Query<OfflineMemberInfo> ClanApiManager::GetSimplePlayerProfileAsync(std::string username)
{
    Popups::ShowLoading();
    const auto path = [username] { return "/Player/profile/simple/" + PathSegment(username); };
    // A failure is only logged here, with no error popup. The caller can recognize it by the empty
    // result.
    return RunQuery<OfflineMemberInfo>(path, [username](const std::exception *error) {
        Log::Error(DescribeFailedProfile(username, error));
    });
}
