#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/DateTime.h"
#include "data/Enums.h"

/// Responses of the web API about clans and their members. Strings such as `SerializedSkills` contain JSON.

/// An entry in the log of a clan.
struct ClanLogLine {
    std::string Message;
    DateTime Timestamp;
};

struct ClanRecruimentPageMemberEntry {
    std::string MemberName;
    int Rank = 0; ///< value of the enum `GuildRank`
};

/// The information about a clan that is shown to possible applicants.
struct ClanRecruitmentPageEntry {
    std::string ClanName;
    float ActivityScore = 0; ///< 0 to 100
    int MinimumTotalLevelRequired = 0;
    std::vector<ClanRecruimentPageMemberEntry> Memberlist;
    bool IsRecruiting = false;
    std::string Language;
    std::string Category;           ///< numeric value of the enum `ClanCategory`
    std::string SerializedSkills;   ///< JSON: experience by skill
    std::string SerializedUpgrades; ///< JSON: list of `UpgradeType`
    std::string RecruitmentMessage;
    int HouseId = 0; ///< 0 for the first house, -1 for none
};

/// A result of a clan search, which lists the most active clans first.
struct MostActiveClanResult {
    std::string Name;
    float ActivityScore = 0; ///< 0 to 100
    int MinimumTotalLevel = 0;
    int MemberCount = 0;
    bool IsRecruiting = false;
    std::string Language;
    std::string Category; ///< numeric value of the enum `ClanCategory`
};

/// The filters of a clan search. Filters with the default value of their type are not sent.
struct ClanQueryInfo {
    int MinimumActivityScore = 0;
    int MinimumTotalLevel = 0; ///< finds clans that require at least this total level
    int MaximumTotalLevel = 0; ///< finds clans that require at most this total level; 0 for no limit
    std::optional<std::string> Language;
    bool IsRecruiting = false;
    ClanCategory Category{};
};

/// A clan member who is offline.
struct OfflineMemberInfo {
    std::string SkillExperiences;
    std::string Equipment; ///< JSON: list of item ids
    double HoursOffline = 0;
    TaskType TaskTypeOnLogout{};
    std::string TaskNameOnLogout; ///< translation key; empty if the player had no task
};
