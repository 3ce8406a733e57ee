#pragma once

#include <deque>

#include "data/clanevents/ClanCup.h"
#include "server/clan/Clan.h"

/// A clan's result in one objective.
struct CupResult {
    int Amount = 0; ///< of things done, or of milliseconds for an objective of speed
    DateTime At;    ///< when that was
};

struct RankedClan {
    std::string Name;
    int Rank = 0;
    CupResult Result;
};

/// One week's cup. It keeps what players have done; what the sample clans had done by then is made up again
/// whenever somebody asks, and is always the same.
struct CupWeek {
    using Results = OrderedMap<std::string, CupResult>; ///< by objective

    DateTime Begin;
    DateTime End;
    DateTime OwnBegin; ///< set while the computer's clock is behind: `Begin` as it was before
    OrderedMap<std::string, Results> ByClan;

    void CountActions(const std::string &clan, const std::string &objective, int count);
    /// Only the fastest is kept.
    void CountTime(const std::string &clan, const std::string &objective, int milliseconds);

    /// The best first, of the clans of that mode which have done anything for it.
    std::vector<RankedClan> Rank(const std::string &objective, const std::deque<Clan> &clans,
                                 GameMode mode) const;

    static bool IsTime(std::string_view objective) { return objective.ends_with("Speed"); }
    static GameMode ModeOf(const Clan &clan);

private:
    std::optional<CupResult> Find(const std::string &clan, const std::string &objective) const;
    std::optional<CupResult> MakeUp(const std::string &clan, const std::string &objective) const;
};
