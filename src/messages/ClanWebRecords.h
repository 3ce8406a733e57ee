#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/DateTime.h"
#include "data/Enums.h"

/// What the web API tells of clans and their members. `Serialized…` and the like are JSON in a text.

/// One line of a clan's log.
struct ClanLogLine {
    std::string Message;
    DateTime Timestamp;
};

struct ClanRecruimentPageMemberEntry {
    std::string MemberName;
    int Rank = 0; ///< a GuildRank
};

/// What a clan tells those who think of joining it.
struct ClanRecruitmentPageEntry {
    std::string ClanName;
    float ActivityScore = 0; ///< out of 100
    int MinimumTotalLevelRequired = 0;
    std::vector<ClanRecruimentPageMemberEntry> Memberlist;
    bool IsRecruiting = false;
    std::string Language;
    std::string Category;           ///< the number of a ClanCategory
    std::string SerializedSkills;   ///< experience by skill
    std::string SerializedUpgrades; ///< a list of UpgradeType
    std::string RecruitmentMessage;
    int HouseId = 0; ///< 0 is the first house, -1 none
};

/// A clan that a search has found.
struct MostActiveClanResult {
    std::string Name;
    float ActivityScore = 0; ///< out of 100
    int MinimumTotalLevel = 0;
    int MemberCount = 0;
    bool IsRecruiting = false;
    std::string Language;
    std::string Category; ///< the number of a ClanCategory
};

/// What a search asks for. Whatever has its default value is left out, and asks for nothing.
struct ClanQueryInfo {
    int MinimumActivityScore = 0;
    int MinimumTotalLevel = 0; ///< both are about what the clan asks of applicants
    int MaximumTotalLevel = 0;
    std::optional<std::string> Language;
    bool IsRecruiting = false;
    ClanCategory Category{};
};

/// A player who is away.
struct OfflineMemberInfo {
    std::string SkillExperiences;
    std::string Equipment; ///< a list of item ids
    double HoursOffline = 0;
    TaskType TaskTypeOnLogout{};
    std::string TaskNameOnLogout; ///< a text key; empty without a task
};
