#pragma once

#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "base/Codec.h"
#include "data/clanevents/ClanCup.h"

/// Responses of the web API about the clan cup.

struct BestTimeInfo {
    int Time = 0; ///< milliseconds
    DateTime AchievedAt;
};

/// The base of all standings. A standing is a clan's rank in one objective of the clan cup.
struct ClanCupObjectiveStandingBase {
    ObjectiveType GetObjectiveType() const { return ObjectiveType::Unknown; }
};

// The standings of a single clan, one for each objective

struct ScoreBasedStandingWithObjective : ClanCupObjectiveStandingBase {
    int Rank = 0;
    std::string Objective;
    int Score = 0;

    ObjectiveType GetObjectiveType() const;
};

struct TimeBasedStandingWithObjective : ClanCupObjectiveStandingBase {
    int Rank = 0;
    std::string Objective;
    BestTimeInfo BestTime;
};

/// A clan's rank in one objective of the clan cup, with either a score or a best time.
using ClanCupObjectiveStanding =
    std::variant<ScoreBasedStandingWithObjective, TimeBasedStandingWithObjective>;

template<>
struct Codec<ClanCupObjectiveStanding> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const ClanCupObjectiveStanding &) { return false; }
    static void Read(const Json &json, ClanCupObjectiveStanding &standing);
    static void Write(const ClanCupObjectiveStanding &standing, std::string &out);
};

// The standings of the best clans in one objective

struct ScoreBasedStanding : ClanCupObjectiveStandingBase {
    int Rank = 0;
    std::string ClanName;
    int Score = 0;
};

struct TimeBasedStanding : ClanCupObjectiveStandingBase {
    int Rank = 0;
    std::string ClanName;
    BestTimeInfo BestTime;
};

struct ClanCupTopClansInScoreObjectives {
    std::string Objective;
    std::vector<ScoreBasedStanding> Standings;
};

struct ClanCupTopClansInTimeObjectives {
    std::string Objective;
    std::vector<TimeBasedStanding> Standings;
};

/// The best clans of one cup, for all objectives.
struct ClanCupTopClans {
    std::vector<ClanCupTopClansInScoreObjectives> TopScoreClans;
    std::vector<ClanCupTopClansInTimeObjectives> TopTimeClans;
};

// Total points from all clan cups

/// The points of a clan in one category of the clan cup.
struct ClanCategoryStanding {
    std::string ClanName;
    int Points = 0;
};

/// The points of a clan in all categories.
struct ClanStanding {
    std::string ClanName;
    int TotalPoints = 0;
    OrderedMap<std::string, int> CategoryPoints;
};
