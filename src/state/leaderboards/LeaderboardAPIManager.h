#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "data/Enums.h"
#include "engine/SkarvelinAPIManager.h"
#include "messages/LeaderboardRecords.h"
#include "state/SceneSingleton.h"

/// The web queries about leaderboards. Top lists are kept until the player leaves the game, also one that
/// comes when he looks at another.
///
/// Each answer is empty when the query failed, and closes the loading popup that its caller may have opened.
class LeaderboardAPIManager : public SceneSingleton<LeaderboardAPIManager>
{
public:
    using TopList = std::vector<PlayerTopScore>;

    std::map<std::string, TopList> CachedTopEntities; ///< by field and board: `mining/players:default`

    LeaderboardAPIManager() = default;
    ~LeaderboardAPIManager();

    /// By the name of a player, a clan or a pet's owner.
    static Routine<WebResponse<PlayerProfile>>
    GetEntityProfileAsync(std::string id, std::string leaderboardName, bool showErrorPopup);
    /// The best first, from that rank on. A list that is kept comes as it was first asked for.
    Routine<std::optional<TopList>> GetTopEntitiesAsync(std::string field, std::string leaderboardName,
                                                        int start, int count);
    static std::string GetLeaderboardNameForPlayerGameMode(GameMode gameMode);

private:
    struct Answer {
        std::optional<TopList> List;
        std::string Failure;
    };

    Routine<> FetchTopEntities(std::string key, std::string path);

    /// Those who wait for a list that has been asked for, by its key.
    std::map<std::string, std::vector<std::function<void(Answer)>>> waiting;
    Routines requests;
};
