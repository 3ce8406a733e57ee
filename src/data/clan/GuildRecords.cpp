/*
 * Lists the record fields for messages; `IsCompleted` is computed from two of them and therefore
 * not included.
 */
#include "data/clan/GuildRecords.h"

#include "base/Record.h"

MESSAGE_RECORD(GuildMember, Rank, IsOnline, HasVaultAccess, GameMode, LogoutTime)
MESSAGE_RECORD(DailyGuildQuest, EntityId, FullAmountRequired, AmountContributed)
