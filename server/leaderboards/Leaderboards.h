#pragma once

#include "server/WebApi.h"
#include "server/clan/Clans.h"
#include "server/leaderboards/Board.h"
#include "server/leaderboards/FakePlayers.h"

enum class LeaderboardEntityType;

/// The web API's routes for leaderboards, which are calculated at each request.
class Leaderboards
{
public:
    Leaderboards(WebApi &api, Players &players, Clans &clans);

private:
    struct BoardType {
        LeaderboardEntityType Type;
        ::GameMode Mode;
    };

    /// Returns `std::nullopt` if there is no such leaderboard.
    static std::optional<BoardType> FindBoardType(const std::string &name);
    Board CreateBoard(BoardType boardType);
    Board CreateClanBoard();

    std::optional<PlayerProfile> GetProfile(const WebQuery &query);
    std::optional<std::vector<PlayerTopScore>> GetTop(const WebQuery &query);

    Players &players;
    Clans &clans;
    std::deque<FakePlayer> fakePlayers; ///< created at the first request
};
