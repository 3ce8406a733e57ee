#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "data/Enums.h"
#include "engine/SkarvelinAPIManager.h"
#include "messages/LeaderboardRecords.h"
#include "state/SceneSingleton.h"

/// Leaderboard queries to the web API. Top lists are cached until the player leaves the game scene, even if
/// the player has selected another list before they arrive.
///
/// A response is empty if the query has failed. Each query closes the loading popup when it finishes.
class LeaderboardAPIManager : public SceneSingleton<LeaderboardAPIManager>
{
public:
    using TopList = std::vector<PlayerTopScore>;

    /// By field and leaderboard, such as `mining/players:default`.
    std::map<std::string, TopList> CachedTopEntities;

    LeaderboardAPIManager() = default;
    ~LeaderboardAPIManager();

    /// `id` is the name of a player, a clan or a pet's owner.
    static Routine<WebResponse<PlayerProfile>>
    GetEntityProfileAsync(std::string id, std::string leaderboardName, bool showErrorPopup);
    /// Returns `count` entries, best first, beginning with rank `start`. A cached list is returned as it was
    /// first requested, whatever the range.
    Routine<std::optional<TopList>> GetTopEntitiesAsync(std::string field, std::string leaderboardName,
                                                        int start, int count);
    static std::string GetLeaderboardNameForPlayerGameMode(GameMode gameMode);

private:
    struct ListResponse {
        std::optional<TopList> List;
        std::string Failure;
    };

    Routine<> FetchTopEntities(std::string key, std::string path);

    /// Callers that wait for the response to a running query, by the list's key.
    std::map<std::string, std::vector<std::function<void(ListResponse)>>> waiting;
    Routines requests;
};
