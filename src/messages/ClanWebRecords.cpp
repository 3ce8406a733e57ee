/*
 * Lists the fields of the web API records about clans, clan searches and offline members, in the
 * order in which the header declares them.
 */
#include "messages/ClanWebRecords.h"

#include "base/Record.h"

// The member entry has its own list because ClanRecruitmentPageEntry holds a vector of them in
// Memberlist.
MESSAGE_RECORD(ClanLogLine, Message, Timestamp)
MESSAGE_RECORD(ClanRecruimentPageMemberEntry, MemberName, Rank)
MESSAGE_RECORD(ClanRecruitmentPageEntry, ClanName, ActivityScore, MinimumTotalLevelRequired, Memberlist,
               IsRecruiting, Language, Category, SerializedSkills, SerializedUpgrades, RecruitmentMessage,
               HouseId)
MESSAGE_RECORD(MostActiveClanResult, Name, ActivityScore, MinimumTotalLevel, MemberCount, IsRecruiting,
               Language, Category)
MESSAGE_RECORD(ClanQueryInfo, MinimumActivityScore, MinimumTotalLevel, MaximumTotalLevel, Language,
               IsRecruiting, Category)
MESSAGE_RECORD(OfflineMemberInfo, SkillExperiences, Equipment, HoursOffline, TaskTypeOnLogout,
               TaskNameOnLogout)
