#pragma once

#include "engine/Routine.h"
#include "messages/ClanWebRecords.h"

/// The web queries about clans. Each tells the player or the log what went wrong, ends the loading popup, and
/// then answers nothing; none throws.
namespace ClanApiManager
{
template<class Answer>
using Query = Routine<std::optional<Answer>>;

/// The newest lines first. Whoever asks for a log opens the loading popup himself; the others do it here.
Query<std::vector<ClanLogLine>> GetClanLogs(std::string clanName);
Query<std::vector<ClanLogLine>> GetClanLogsByMember(std::string clanName, std::string username);
Query<ClanRecruitmentPageEntry> GetClanRecruitmentPage(std::string clanName);
/// Takes a `ClanQueryInfo` as JSON.
Query<std::vector<MostActiveClanResult>> GetMostActiveClansAsync(std::string query);
Query<OfflineMemberInfo> GetSimplePlayerProfileAsync(std::string username);
} // namespace ClanApiManager
