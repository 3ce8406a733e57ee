#pragma once

#include <deque>

#include "data/clanevents/ClanCup.h"
#include "server/clan/Clan.h"

/// A clan's result in one objective.
struct CupResult {
    int Amount = 0; ///< number of actions, or milliseconds for a speed objective
    DateTime At;    ///< when the result was achieved
};

struct RankedClan {
    std::string Name;
    int Rank = 0;
    CupResult Result;
};

/// The clan cup of one week. Only the results of real players are saved. The sample clans, which the server
/// creates, get fake results. These are calculated when needed, and are always the same.
struct CupWeek {
    using Results = OrderedMap<std::string, CupResult>; ///< by objective

    DateTime Begin;
    DateTime End;
    /// The original `Begin`, if the cup was moved because the computer's clock was set back. Otherwise empty.
    DateTime OwnBegin;
    OrderedMap<std::string, Results> ByClan;

    void CountActions(const std::string &clan, const std::string &objective, int count);
    /// Saves the time if it is the clan's fastest.
    void SaveFastestTime(const std::string &clan, const std::string &objective, int milliseconds);

    /// Returns the clans of this game mode that have a result for the objective, best first.
    std::vector<RankedClan> Rank(const std::string &objective, const std::deque<Clan> &clans,
                                 GameMode mode) const;

    static bool IsTime(std::string_view objective) { return objective.ends_with("Speed"); }
    static GameMode ModeOf(const Clan &clan);

private:
    std::optional<CupResult> Find(const std::string &clan, const std::string &objective) const;
    std::optional<CupResult> CreateSampleResult(const std::string &clan, const std::string &objective) const;
};
