/*
 * Names the JSON members of the leaderboard records, which are not messages and have no `MsgType`.
 */
#include "messages/LeaderboardRecords.h"

#include "base/Record.h"

MESSAGE_RECORD(TotalLevelResult, TotalLevel, Score, Rank)
MESSAGE_RECORD(FieldData, Score, Rank, ExpCapDate)
MESSAGE_RECORD(PlayerProfile, Username, TotalLevelResult, Fields)
MESSAGE_RECORD(PlayerTopScore, Username, Level, Score, ExpCapDate)
