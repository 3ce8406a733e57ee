#include "server/clanevents/ClanCupQueries.h"

#include <algorithm>

#include "base/MapValues.h"
#include "messages/ClanCupRecords.h"

namespace
{
constexpr size_t TopListLength = 10;
constexpr int PointsForFirstRank = 10; ///< each following rank gets one point less

std::vector<std::string> GetAllObjectives()
{
    std::vector<std::string> all;
    for (const auto kind : ObjectiveTypes)
        std::ranges::copy(ClanCup::ObjectivesOf(kind), std::back_inserter(all));
    return all;
}

class Queries
{
public:
    Queries(ClanCups &cups, Clans &clans) : cups(cups), clans(clans) {}

    std::optional<std::vector<ClanCupObjectiveStanding>> GetStandings(const WebQuery &query) const
    {
        const auto *clan = clans.Find(query.Get("clan"));
        if (!clan)
            return std::nullopt;
        const auto &week = query.Get<bool>("previousCup") ? cups.Previous() : cups.Running();
        std::vector<ClanCupObjectiveStanding> standings;
        for (const auto &objective : GetAllObjectives())
            if (auto standing = FindStanding(*clan, week, objective, query.Get<GameMode>("gameMode")))
                standings.push_back(std::move(*standing));
        return standings;
    }

    std::optional<ClanCupObjectiveStanding> GetStanding(const WebQuery &query) const
    {
        const auto *clan = clans.Find(query.Get("clan"));
        const auto week = std::ranges::find(cups.Weeks(), query.Get("endDate"), [](const CupWeek &week) {
            return week.End.Date().ToIso().substr(0, 10);
        });
        if (!clan || week == cups.Weeks().end())
            return std::nullopt;
        return FindStanding(*clan, *week, query.Get("objectiveType"), query.Get<GameMode>("gameMode"));
    }

    ClanCupTopClans GetTopClans(const CupWeek &week, const WebQuery &query) const
    {
        ClanCupTopClans top;
        for (const auto &objective : GetAllObjectives()) {
            auto ranked = week.Rank(objective, clans.All(), query.Get<GameMode>("gameMode"));
            ranked.resize(std::min(ranked.size(), TopListLength));
            if (CupWeek::IsTime(objective)) {
                auto &standings = top.TopTimeClans.emplace_back(objective).Standings;
                for (const auto &[name, rank, result] : ranked)
                    standings.push_back({{}, rank, name, {result.Amount, result.At}});
            } else {
                auto &standings = top.TopScoreClans.emplace_back(objective).Standings;
                for (const auto &[name, rank, result] : ranked)
                    standings.push_back({{}, rank, name, result.Amount});
            }
        }
        return top;
    }

    std::vector<ClanCategoryStanding> GetLeaderboard(const WebQuery &query) const
    {
        const auto category = query.Get("category");
        std::vector<ClanCategoryStanding> best;
        for (const auto &[clan, points] : CountPoints(
                 category == ClanCup::TotalPoints ? GetAllObjectives() : std::vector{category}, query))
            best.push_back({clan, points});
        std::ranges::stable_sort(best, std::greater(), &ClanCategoryStanding::Points);
        best.resize(std::min(best.size(), size_t(std::max(0, query.GetOr("limit", 100)))));
        return best;
    }

    std::optional<ClanStanding> GetPointsOfClan(const WebQuery &query) const
    {
        const auto *clan = clans.Find(query.Get("clan"));
        if (!clan)
            return std::nullopt;
        ClanStanding standing{.ClanName = clan->Name()};
        for (const auto &objective : GetAllObjectives())
            if (const auto points = CountPoints({objective}, query);
                const auto *clanPoints = points.Find(clan->Name())) {
                standing.CategoryPoints.Set(objective, *clanPoints);
                standing.TotalPoints += *clanPoints;
            }
        return standing;
    }

private:
    std::optional<ClanCupObjectiveStanding> FindStanding(const Clan &clan, const CupWeek &week,
                                                         const std::string &objective, GameMode mode) const
    {
        const auto ranked = week.Rank(objective, clans.All(), mode);
        const auto found = std::ranges::find(ranked, clan.Name(), &RankedClan::Name);
        if (found == ranked.end())
            return std::nullopt;
        const auto &[name, rank, result] = *found;
        if (CupWeek::IsTime(objective))
            return TimeBasedStandingWithObjective{{}, rank, objective, {result.Amount, result.At}};
        return ScoreBasedStandingWithObjective{{}, rank, objective, result.Amount};
    }

    /// Returns each clan's points for these objectives. Only counts cups that ended in the requested year and
    /// month, if these are given.
    OrderedMap<std::string, int> CountPoints(const std::vector<std::string> &objectives,
                                             const WebQuery &query) const
    {
        OrderedMap<std::string, int> points;
        for (const auto &week : cups.Weeks()) {
            if (&week == &cups.Running() || week.End.Year() != query.GetOr("year", week.End.Year()) ||
                week.End.Month() != query.GetOr("month", week.End.Month()))
                continue;
            for (const auto &objective : objectives)
                for (const auto &[clan, rank, result] :
                     week.Rank(objective, clans.All(), query.Get<GameMode>("mode")))
                    if (const int rankPoints = PointsForFirstRank + 1 - rank; rankPoints > 0)
                        FindOrAdd(points, clan) += rankPoints;
        }
        return points;
    }

    ClanCups &cups;
    Clans &clans;
};
} // namespace

void AddClanCupQueries(WebApi &api, ClanCups &cups, Clans &clans)
{
    const Queries queries(cups, clans);
    api.AddQuery("/ClanCup/standings/{clan}", std::bind_front(&Queries::GetStandings, queries));
    api.AddQuery("/ClanCup/standing/{clan}", std::bind_front(&Queries::GetStanding, queries));
    api.AddQuery("/ClanCup/top-clans/current", [queries, &cups](const WebQuery &query) {
        return queries.GetTopClans(cups.Running(), query);
    });
    api.AddQuery("/ClanCup/top-clans/previous", [queries, &cups](const WebQuery &query) {
        return queries.GetTopClans(cups.Previous(), query);
    });
    api.AddQuery("/ClanCup/leaderboard/{mode}/{category}",
                 std::bind_front(&Queries::GetLeaderboard, queries));
    api.AddQuery("/ClanCup/leaderboard/{mode}/clans/{clan}",
                 std::bind_front(&Queries::GetPointsOfClan, queries));
}
