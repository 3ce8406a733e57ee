#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "data/Enums.h"
#include "engine/SkarvelinAPIManager.h"
#include "messages/LeaderboardRecords.h"
#include "state/SceneSingleton.h"

/// Leaderboard queries to the web API. Top lists are cached until the player leaves the game scene. A list is
/// also cached if the player selects another one before it arrives.
///
/// The result is empty if the query has failed. Each query closes the loading popup when it finishes.
class LeaderboardAPIManager : public SceneSingleton<LeaderboardAPIManager>
{
public:
    using TopList = std::vector<PlayerTopScore>;

    /// The cached top lists. The key is the category, a slash and the leaderboard. For example,
    /// `mining/players:default` is the category `mining` of the leaderboard `players:default`.
    std::map<std::string, TopList> CachedTopEntities;

    LeaderboardAPIManager() = default;
    ~LeaderboardAPIManager();

    /// `name` is a player's or a clan's name. For a pet, it is the owner's name.
    static Routine<WebResponse<PlayerProfile>>
    GetEntityProfileAsync(std::string name, std::string leaderboardName, bool showErrorPopup);
    /// Returns `count` entries of a leaderboard, beginning with rank `start`. `category` is what players are
    /// ranked by, such as `mining`. The entries are cached: later calls return the same ones.
    Routine<std::optional<TopList>> GetTopEntitiesAsync(std::string category, std::string leaderboardName,
                                                        int start, int count);
    static std::string GetLeaderboardNameForPlayerGameMode(GameMode gameMode);

private:
    struct ListResponse {
        std::optional<TopList> List;
        std::string Failure;
    };

    Routine<> FetchTopEntities(std::string key, std::string path);

    /// Callbacks that wait for the result of a running query. The key is the same as in `CachedTopEntities`.
    std::map<std::string, std::vector<std::function<void(ListResponse)>>> waitingCallers;
    Routines requests;
};
