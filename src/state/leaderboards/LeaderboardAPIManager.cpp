#include "state/leaderboards/LeaderboardAPIManager.h"

#include "base/Log.h"
#include "data/leaderboards/LeaderboardFields.h"
#include "engine/SkarvelinAPIManager.h"
#include "ui/popups/Popups.h"

LeaderboardAPIManager::~LeaderboardAPIManager()
{
    Log::Info("Leaderboard API manager destroyed.");
}

Routine<std::optional<PlayerProfile>>
LeaderboardAPIManager::GetEntityProfileAsync(std::string id, std::string leaderboardName, bool showErrorPopup)
{
    std::optional<PlayerProfile> profile;
    try {
        const auto path = "/Leaderboard/profile/" + leaderboardName + "/" + SkarvelinAPIManager::Segment(id);
        Log::Info("Fetching leaderboard entity profile from " + SkarvelinAPIManager::BaseApiUrl() + path);
        profile = co_await SkarvelinAPIManager::Get<PlayerProfile>(path);
        if (!profile)
            Log::Error("Failed to deserialize player profile");
    } catch (const std::exception &error) {
        Log::Error(std::string("Error fetching player profile: ") + error.what());
        if (showErrorPopup)
            Popups::ShowLocalized("leaderboard_profile_failed", {error.what()});
    }
    Popups::HideLoading();
    co_return profile;
}

Routine<std::optional<LeaderboardAPIManager::TopList>>
LeaderboardAPIManager::GetTopEntitiesAsync(std::string field, std::string leaderboardName, int start,
                                           int count)
{
    const auto key = field + "/" + leaderboardName;
    std::optional<TopList> list;
    if (const auto kept = CachedTopEntities.find(key); kept != CachedTopEntities.end()) {
        Log::Info("Returning cached top players for query " + key);
        list = kept->second;
    } else {
        const auto limits = "?startCount=" + std::to_string(start) + "&maxCount=" + std::to_string(count);
        list = co_await FetchTopEntities(key, "/Leaderboard/top/" + leaderboardName + "/" + field + limits);
    }
    Popups::HideLoading();
    co_return list;
}

Routine<std::optional<LeaderboardAPIManager::TopList>>
LeaderboardAPIManager::FetchTopEntities(std::string key, std::string path)
try {
    auto list = co_await SkarvelinAPIManager::Get<TopList>(std::move(path));
    if (list) {
        CachedTopEntities[key] = *list;
        Log::Info("Fetched and cached " + std::to_string(list->size()) + " top players for query " + key);
    } else {
        Log::Error("Failed to deserialize top players");
    }
    co_return list;
} catch (const std::exception &error) {
    Log::Error(std::string("Error fetching top players: ") + error.what());
    Popups::ShowLocalized("leaderboard_list_failed", {error.what()});
    co_return std::nullopt;
}

std::string LeaderboardAPIManager::GetLeaderboardNameForPlayerGameMode(GameMode gameMode)
{
    if (gameMode != GameMode::Default && gameMode != GameMode::Ironman)
        Log::Error("Unknown game mode: " + EnumName(gameMode));
    return LeaderboardFields::BoardOf(LeaderboardEntityType::Player, gameMode);
}
