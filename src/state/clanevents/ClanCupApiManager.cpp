/*
 * Builds the URL paths of the clan cup queries and runs them all through one coroutine,
 * `RunQuery`, which fetches the body, parses it and turns an exception into a log entry and an
 * empty result. The public functions only choose the response type, a name for the log and a
 * lambda that returns the path. `DateQuery` and `FormatDate` supply the date parts of those paths.
 */
#include "state/clanevents/ClanCupApiManager.h"

#include "base/Log.h"
#include "engine/SkarvelinAPIManager.h"
#include "ui/popups/Popups.h"

using SkarvelinAPIManager::PathSegment;

namespace
{
/// Runs a web query and logs errors. `makePath` returns the URL path, and throws if it contains an invalid
/// name.
template<class Response>
ClanCupApiManager::Query<Response> RunQuery(std::string logName, std::function<std::string()> makePath,
                                            bool showsError = true)
{
    std::optional<Response> response;
    try {
        // Called inside the `try` block, so that an invalid name ends as a failed query and not as
        // an exception in the caller.
        const auto path = makePath();
        Log::Info("Fetching " + logName + " from " + SkarvelinAPIManager::BaseApiUrl() + path);
        const auto body = co_await SkarvelinAPIManager::Get(path);
        Log::Info("Response: " + body);
        response = SkarvelinAPIManager::Read<Response>(body);
        // An empty result is not an exception by itself. Throwing here sends it through the same
        // logging and error popup as a failed request.
        if (!response)
            throw JsonError("the response is empty");
    } catch (const std::exception &error) {
        Log::Error("Error fetching " + logName + ": " + error.what());
        if (showsError)
            Popups::ShowError("api_communication_failed");
    }
    // Placed after the `try` block because a throw would skip it there. It runs after success and
    // after a caught error alike.
    Popups::HideLoading();
    co_return response;
}

/// Returns year and month as part of a URL, such as `?year=2026&month=12`. Missing values are left out.
/// `separator` is the first character.
std::string DateQuery(char separator, std::optional<int> year, std::optional<int> month)
{
    std::string query;
    // With the separator `?`, the year 2026 and the month 12, the first pass adds `?year=2026` and
    // the second `&month=12`, because `query` is no longer empty. With only a month, the separator
    // goes before `month=`.
    for (const auto &[name, value] : {std::pair("year=", year), {"month=", month}})
        if (value)
            query += (query.empty() ? separator : '&') + (name + std::to_string(*value));
    return query;
}

/// Formats the date as `2026-12-31`.
std::string FormatDate(DateTime time)
{
    return time.Date().ToIso().substr(0, 10);
}
} // namespace

ClanCupApiManager::Query<std::vector<ClanCupObjectiveStanding>>
ClanCupApiManager::GetClanStandingsForAllObjectives(std::string clanName, std::string gameMode,
                                                    bool previousCup)
{
    // The lambda copies the parameters, because the coroutine keeps it and may outlive them.
    return RunQuery<std::vector<ClanCupObjectiveStanding>>(
        "clan standings for all objectives",
        [=] {
            return "/ClanCup/standings/" + PathSegment(clanName) + "?gameMode=" + gameMode +
                   "&previousCup=" + (previousCup ? "True" : "False");
        },
        false);
}

ClanCupApiManager::Query<ClanCupTopClans> ClanCupApiManager::GetTopClans(std::string gameMode,
                                                                         bool previousCup)
{
    return RunQuery<ClanCupTopClans>("top clans", [=] {
        // The path starts as a `std::string` because `+` cannot join two string literals.
        return std::string("/ClanCup/top-clans/") + (previousCup ? "previous" : "current") +
               "?gameMode=" + gameMode;
    });
}

ClanCupApiManager::Query<std::vector<ClanCategoryStanding>>
ClanCupApiManager::GetOverallLeaderboard(std::string gameMode, std::optional<int> year,
                                         std::optional<int> month, int limit)
{
    return RunQuery<std::vector<ClanCategoryStanding>>("overall leaderboard", [=] {
        // The limit already opens the query with `?`, so the date continues it with `&`. A limit
        // of 10 and the year 2026 without a month give `?limit=10&year=2026`.
        return "/ClanCup/leaderboard/" + gameMode + '/' + std::string(ClanCup::TotalPoints) +
               "?limit=" + std::to_string(limit) + DateQuery('&', year, month);
    });
}

ClanCupApiManager::Query<std::vector<ClanCategoryStanding>>
ClanCupApiManager::GetCategoryLeaderboard(std::string gameMode, std::string category, std::optional<int> year,
                                          std::optional<int> month, int limit)
{
    // The two queries differ only in the log name and in `PathSegment`, through which the constant
    // for the total does not pass.
    if (category == ClanCup::TotalPoints)
        return GetOverallLeaderboard(std::move(gameMode), year, month, limit);
    return RunQuery<std::vector<ClanCategoryStanding>>("category leaderboard", [=] {
        return "/ClanCup/leaderboard/" + gameMode + '/' + PathSegment(category) +
               "?limit=" + std::to_string(limit) + DateQuery('&', year, month);
    });
}

ClanCupApiManager::Query<ClanCupObjectiveStanding>
ClanCupApiManager::GetClanStanding(std::string clanName, std::string gameMode, std::string objectiveType,
                                   DateTime endDate)
{
    return RunQuery<ClanCupObjectiveStanding>("clan standing", [=] {
        return "/ClanCup/standing/" + PathSegment(clanName) + "?gameMode=" + gameMode +
               "&objectiveType=" + SkarvelinAPIManager::UrlEscaped(objectiveType) +
               "&endDate=" + FormatDate(endDate);
    });
}

// Takes the game mode before the clan name, the reverse of the overload above. Both are strings,
// so the compiler does not notice if they are swapped.
ClanCupApiManager::Query<ClanStanding> ClanCupApiManager::GetClanStanding(std::string gameMode,
                                                                          std::string clanName,
                                                                          std::optional<int> year,
                                                                          std::optional<int> month)
{
    return RunQuery<ClanStanding>("clan standing", [=] {
        // No limit comes first here, so `DateQuery` opens the query itself. Without a year and
        // month, the path ends with the clan name.
        return "/ClanCup/leaderboard/" + gameMode + "/clans/" + PathSegment(clanName) +
               DateQuery('?', year, month);
    });
}
