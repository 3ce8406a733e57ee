#pragma once

#include "engine/Routine.h"
#include "messages/ClanWebRecords.h"

/// Clan queries to the web API. A failed query shows or logs an error and returns `std::nullopt`; it never
/// throws. Each query closes the loading popup when it finishes.
namespace ClanApiManager
{
template<class Response>
using Query = Routine<std::optional<Response>>;

/// The clan's log, newest entries first. The caller has to open the loading popup for these two queries. The
/// other queries open it themselves.
Query<std::vector<ClanLogLine>> GetClanLogs(std::string clanName);
Query<std::vector<ClanLogLine>> GetClanLogsByMember(std::string clanName, std::string username);
Query<ClanRecruitmentPageEntry> GetClanRecruitmentPage(std::string clanName);
/// `query` is a `ClanQueryInfo` as JSON.
Query<std::vector<MostActiveClanResult>> GetMostActiveClansAsync(std::string query);
Query<OfflineMemberInfo> GetSimplePlayerProfileAsync(std::string username);
} // namespace ClanApiManager
