#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/DateTime.h"
#include "data/Enums.h"

/// Responses of the web API about clans and their members. Some strings contain JSON, for example the
/// `Serialized…` ones.

/// An entry in the log of a clan.
struct ClanLogLine {
    std::string Message;
    DateTime Timestamp;
};

struct ClanRecruimentPageMemberEntry {
    std::string MemberName;
    int Rank = 0; ///< a `GuildRank`
};

/// The information about a clan that is shown to possible applicants.
struct ClanRecruitmentPageEntry {
    std::string ClanName;
    float ActivityScore = 0; ///< 0 to 100
    int MinimumTotalLevelRequired = 0;
    std::vector<ClanRecruimentPageMemberEntry> Memberlist;
    bool IsRecruiting = false;
    std::string Language;
    std::string Category;           ///< number of a `ClanCategory`
    std::string SerializedSkills;   ///< JSON: experience by skill
    std::string SerializedUpgrades; ///< JSON: list of `UpgradeType`
    std::string RecruitmentMessage;
    int HouseId = 0; ///< 0 for the first house, -1 for none
};

/// A result of a clan search.
struct MostActiveClanResult {
    std::string Name;
    float ActivityScore = 0; ///< 0 to 100
    int MinimumTotalLevel = 0;
    int MemberCount = 0;
    bool IsRecruiting = false;
    std::string Language;
    std::string Category; ///< number of a `ClanCategory`
};

/// The filters of a clan search. Members with their default value are not sent and do not filter.
struct ClanQueryInfo {
    int MinimumActivityScore = 0;
    int MinimumTotalLevel = 0; ///< range for the total level that clans require
    int MaximumTotalLevel = 0;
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
    std::string TaskNameOnLogout; ///< text key; empty without a task
};
