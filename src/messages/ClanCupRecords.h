#pragma once

#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "base/Codec.h"
#include "data/clanevents/ClanCup.h"

/// What the web API tells of the clan cup.

struct BestTimeInfo {
    int Time = 0; ///< in milliseconds
    DateTime AchievedAt;
};

/// How a clan stands in one objective.
struct ClanCupObjectiveStandingBase {
    ObjectiveType GetObjectiveType() const { return ObjectiveType::Unknown; }
};

// A clan's own, which name the objective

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

/// Which of them an answer holds follows from its members.
using ClanCupObjectiveStanding =
    std::variant<ScoreBasedStandingWithObjective, TimeBasedStandingWithObjective>;

template<>
struct Codec<ClanCupObjectiveStanding> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const ClanCupObjectiveStanding &) { return false; }
    static void Read(const Json &json, ClanCupObjectiveStanding &standing);
    static void Write(const ClanCupObjectiveStanding &standing, std::string &out);
};

// Those of the best in one objective, which name the clan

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

/// The best clans of one cup.
struct ClanCupTopClans {
    std::vector<ClanCupTopClansInScoreObjectives> TopScoreClans;
    std::vector<ClanCupTopClansInTimeObjectives> TopTimeClans;
};

// The points that all cups together have brought

/// A clan's in one category.
struct ClanCategoryStanding {
    std::string ClanName;
    int Points = 0;
};

/// A clan's in all of them.
struct ClanStanding {
    std::string ClanName;
    int TotalPoints = 0;
    OrderedMap<std::string, int> CategoryPoints;
};
