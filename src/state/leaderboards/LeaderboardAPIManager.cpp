#include "state/leaderboards/LeaderboardAPIManager.h"

#include "base/Log.h"
#include "data/leaderboards/LeaderboardFields.h"
#include "ui/popups/Popups.h"

LeaderboardAPIManager::~LeaderboardAPIManager()
{
    Log::Info("Leaderboard API manager destroyed.");
}

Routine<WebResponse<PlayerProfile>> LeaderboardAPIManager::GetEntityProfileAsync(std::string name,
                                                                                 std::string leaderboardName,
                                                                                 bool showErrorPopup)
{
    WebResponse<PlayerProfile> profile;
    try {
        const auto path =
            "/Leaderboard/profile/" + leaderboardName + "/" + SkarvelinAPIManager::PathSegment(name);
        Log::Info("Fetching leaderboard entity profile from " + SkarvelinAPIManager::BaseApiUrl() + path);
        const auto body = co_await SkarvelinAPIManager::Get(path);
        Log::Info("Status code: OK"); // `Get` throws for any other status.
        profile = SkarvelinAPIManager::Read<PlayerProfile>(body);
        if (!profile)
            Log::Error("Failed to deserialize player profile");
    } catch (const std::exception &error) {
        profile.Fail(error);
        Log::Error(std::string("Error fetching player profile: ") + error.what());
        if (showErrorPopup)
            Popups::ShowLocalized("leaderboard_profile_failed", {error.what()});
    }
    Popups::HideLoading();
    co_return profile;
}

Routine<std::optional<LeaderboardAPIManager::TopList>>
LeaderboardAPIManager::GetTopEntitiesAsync(std::string category, std::string leaderboardName, int start,
                                           int count)
{
    const auto key = category + "/" + leaderboardName;
    std::optional<TopList> list;
    if (const auto cached = CachedTopEntities.find(key); cached != CachedTopEntities.end()) {
        Log::Info("Returning cached top players for query " + key);
        list = cached->second;
    } else {
        const auto limits = "?startCount=" + std::to_string(start) + "&maxCount=" + std::to_string(count);
        const auto path = "/Leaderboard/top/" + leaderboardName + "/" + category + limits;
        auto response = co_await Await<ListResponse>([this, key, path](auto done) {
            waitingCallers[key].push_back(done);
            if (waitingCallers[key].size() == 1)
                requests.Start(FetchTopEntities(key, path));
        });
        list = std::move(response.List);
        // The error appears only while the player is on the page, because this routine is stopped when the
        // player leaves the page.
        if (!response.Failure.empty())
            Popups::ShowLocalized("leaderboard_list_failed", {response.Failure});
    }
    Popups::HideLoading();
    co_return list;
}

Routine<> LeaderboardAPIManager::FetchTopEntities(std::string key, std::string path)
{
    ListResponse response;
    try {
        response.List = co_await SkarvelinAPIManager::Get<TopList>(std::move(path));
        if (response.List) {
            CachedTopEntities[key] = *response.List;
            Log::Info("Fetched and cached " + std::to_string(response.List->size()) +
                      " top players for query " + key);
        } else {
            Log::Error("Failed to deserialize top players");
        }
    } catch (const std::exception &error) {
        Log::Error(std::string("Error fetching top players: ") + error.what());
        response.Failure = error.what();
    }
    for (const auto &done : std::exchange(waitingCallers[key], {}))
        done(response);
}

std::string LeaderboardAPIManager::GetLeaderboardNameForPlayerGameMode(GameMode gameMode)
{
    if (gameMode != GameMode::Default && gameMode != GameMode::Ironman)
        Log::Error("Unknown game mode: " + EnumName(gameMode));
    return LeaderboardFields::GetLeaderboardName(LeaderboardEntityType::Player, gameMode);
}
