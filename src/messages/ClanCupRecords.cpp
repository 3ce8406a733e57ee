/*
 * Lists the fields of the clan cup records and converts a standing that is either score-based or
 * time-based. Reading picks the alternative from the keys of the JSON object, and writing visits
 * whichever alternative is held.
 */
#include "messages/ClanCupRecords.h"

#include "base/Record.h"

MESSAGE_RECORD(BestTimeInfo, Time, AchievedAt)
MESSAGE_RECORD(ScoreBasedStandingWithObjective, Rank, Objective, Score)
MESSAGE_RECORD(TimeBasedStandingWithObjective, Rank, Objective, BestTime)
MESSAGE_RECORD(ScoreBasedStanding, Rank, ClanName, Score)
MESSAGE_RECORD(TimeBasedStanding, Rank, ClanName, BestTime)
MESSAGE_RECORD(ClanCupTopClansInScoreObjectives, Objective, Standings)
MESSAGE_RECORD(ClanCupTopClansInTimeObjectives, Objective, Standings)
MESSAGE_RECORD(ClanCupTopClans, TopScoreClans, TopTimeClans)
MESSAGE_RECORD(ClanCategoryStanding, ClanName, Points)
MESSAGE_RECORD(ClanStanding, ClanName, TotalPoints, CategoryPoints)

ObjectiveType ScoreBasedStandingWithObjective::GetObjectiveType() const
{
    // Any name that is not a TaskType, even an empty one, counts as CombatKills. The function is
    // not virtual, so a call through the base type gives Unknown instead.
    return EnumFromName<TaskType>(Objective) ? ObjectiveType::Skilling : ObjectiveType::CombatKills;
}

/// Detects the type of a standing by the name of a field in the JSON. Unlike elsewhere, the letter case of
/// the name has to match.
void Codec<ClanCupObjectiveStanding>::Read(const Json &json, ClanCupObjectiveStanding &standing)
{
    // Null for JSON that is not an object, which then ends in the exception below.
    const auto *object = json.if_object();
    // Tested first, so an object with both keys is read as score-based.
    if (object && object->contains("score"))
        standing = ReadRecord<ScoreBasedStandingWithObjective>(json);
    else if (object && object->contains("bestTime"))
        standing = ReadRecord<TimeBasedStandingWithObjective>(json);
    else
        throw JsonError("Cannot determine the type of ClanCupObjectiveStandingBase");
}

void Codec<ClanCupObjectiveStanding>::Write(const ClanCupObjectiveStanding &standing, std::string &out)
{
    // Adds no tag for the alternative. A third alternative would also need its own branch in Read.
    std::visit([&](const auto &record) { out += WriteRecord(record); }, standing);
}
