#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/DateTime.h"
#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "messages/NetworkMessage.h"
#include "messages/PayloadRecords.h"

/// Messages for clans: members, vault, house, daily quests and recruitment.

// Creation, state and deletion of a clan

struct CreateGuildMessage : GameMessage<32> {
    std::string GuildName;
    DateTime NextQuestGenerationTimestamp;                           ///< set by the server
    std::optional<std::vector<DailyGuildQuest>> DailySkillingQuests; ///< set by the server
    std::optional<std::vector<DailyGuildQuest>> DailyCombatQuests;   ///< set by the server
};

struct RequestGuildStateMessage : GameMessage<59> {
};

struct ReceiveGuildStateMessage : GameMessage<60> {
    OrderedMap<Skill, float> SkillExperiences;
    int ClanCredits = 0;
    std::string EventStates; ///< JSON of the `ClanEventStates`
    bool IsRecruiting = false;
    ClanCategory Status{}; ///< the clan's category: casual, competitive or hardcore
    std::string PrimaryLanguage;
    int MinimumTotalLevelRequired = 0;
};

struct DeleteGuildMessage : GameMessage<47> {
    bool ViewingDeletionState = false; ///< true to view the date of the deletion, false to delete the clan
};

struct GuildDeletionResponseMessage : GameMessage<265> {
    DateTime EarliestPossibleDeletionDate;
};

struct AbortGuildDeletionMessage : GameMessage<266> {
};
struct GuildDeletedMessage : GameMessage<49> {
};

// Applications and invitations

struct SendGuildApplicationMessage : GameMessage<33> {
    std::string GuildName;
    std::optional<std::string> Message;
};

struct ReceiveGuildApplicationMessage : GameMessage<34> {
    std::string PlayerApplying;
    std::string Message;
    int PlayerTotalLevel = 0;
};

struct AcceptGuildApplicationMessage : GameMessage<39> {
    std::string PlayerName;
};

struct DeclineGuildApplicationMessage : GameMessage<40> {
    std::string PlayerName;
};

struct RemoveGuildApplicationMessage : GameMessage<44> {
    std::string PlayerName;
};

struct ClearAllGuildApplicationsMessage : GameMessage<132> {
};

struct SendGuildInviteMessage : GameMessage<35> {
    std::string PlayerReceivingInvite;
};

struct ReceiveGuildInviteMessage : GameMessage<36> {
    std::string PlayerInviting;
    std::string GuildName;
};

struct AcceptGuildInviteMessage : GameMessage<37> {
    std::string GuildName;
};

struct DeclineGuildInviteMessage : GameMessage<56> {
    std::string GuildName;
};

struct RemoveGuildInvitationMessage : GameMessage<45> {
    std::string GuildName;
};

struct PlayerJoinedGuildMessage : GameMessage<38> {
    std::string PlayerJoining;
    bool IsOnline = false;
    DateTime LogOutTime;
    std::string GuildName;
    OrderedMap<std::string, GuildMember> Members;
    DateTime NextQuestGenerationTimestamp;
    std::optional<std::vector<DailyGuildQuest>> DailySkillingQuests;
    std::vector<std::string> SkillingContributors;
    std::optional<std::vector<DailyGuildQuest>> DailyCombatQuests;
    std::vector<std::string> CombatContributors;
    OrderedMap<Skill, float> SkillExperiences;
    int OwnedHouseId = 0; ///< 0 for the first house, -1 for none
    OrderedMap<int, int> Vault;
    double Gold = 0;
    std::vector<UpgradeType> UnlockedUpgrades;
    int ClanVaultSpacePurchased = 0;
    int Credits = 0;
    std::string SerializedEventStates; ///< JSON of the `ClanEventStates`
};

struct GuildRequestResultMessage : GameMessage<41> {
    std::string AssociatedPlayer;
    int MessageType = 0; ///< the result; value of the enum `GuildActionResponse`
};

// Members

struct RequestMemberProfileMessage : GameMessage<57> {
    std::string PlayerName;
};

struct ReceiveMemberProfileMessage : GameMessage<58> {
    std::string SkillExperiencesJson;
    std::string EquipmentJson;
    ::TaskType TaskType{};
    int TaskId = 0;
    int CreditsAccumulated = 0;
    std::int64_t JoinDateTicks = 0;
    bool InRaidLobby = false;
    bool InRaid = false;
    bool InClanEvent = false;
    ClanEventBossType ActiveBossType{};
};

struct GuildMemberLoggedInMessage : GameMessage<42> {
    std::string GuildMemberName;
};

struct GuildMemberLoggedOutMessage : GameMessage<43> {
    std::string GuildMemberName;
};

struct PromoteGuildMemberMessage : GameMessage<52> {
    std::string PlayerName;
};

struct GuildMemberPromotedMessage : GameMessage<53> {
    std::string PlayerName;
    GuildRank NewRank{};
};

struct DemoteGuildMemberMessage : GameMessage<54> {
    std::string PlayerName;
};

struct GuildMemberDemotedMessage : GameMessage<55> {
    std::string PlayerName;
};

struct KickGuildMemberMessage : GameMessage<50> {
    std::string Username;
};

struct GuildMemberKickedMessage : GameMessage<51> {
    std::string PlayerName;
};

struct LeaveGuildMessage : GameMessage<46> {
};

struct PlayerLeftGuildMessage : GameMessage<48> {
    std::string PlayerName;
};

struct GuildLeaderLeftGuildMessage : GameMessage<124> {
    std::string NewLeader;
};

struct AttemptToClaimGuildLeadershipMessage : GameMessage<177> {
};

struct ClaimGuildLeadershipMessage : GameMessage<178> {
    std::string NewLeader;
};

// Vault and house

struct RequestGuildVaultMessage : GameMessage<218> {
};

struct GuildVaultMessage : GameMessage<219> {
    OrderedMap<int, int> Vault;
};

struct SendItemToGuildMessage : GameMessage<61> {
    std::optional<std::string> Username; ///< set by the server
    int ItemId = 0;
    int ItemAmount = 0;
};

struct WithdrawItemFromGuildMessage : GameMessage<62> {
    std::optional<std::string> Username; ///< set by the server
    int ItemId = 0;
    int ItemAmount = 0;
};

struct UpdateGuildVaultAccessMessage : GameMessage<63> {
    std::string Username;
};

struct PurchaseGuildHouseMessage : GameMessage<64> {
};

// Daily quests

struct RefreshDailyQuestsMessage : GameMessage<66> {
    DateTime NextQuestGenerationTimestamp;
    std::optional<std::vector<DailyGuildQuest>> DailySkillingQuests;
    std::optional<std::vector<DailyGuildQuest>> DailyCombatQuests;
};

struct ProgressDailySkillingQuestMessage : GameMessage<65> {
    std::optional<std::string> Username; ///< set by the server
    int ItemId = 0;
    int Amount = 0; ///< from the client: items to hand in; from the server: the clan's total for the quest
    int OriginalAmount = 0; ///< items that the member originally handed in; set by the server
    int RestoredAmount = 0; ///< items that the member got back through an upgrade; set by the server
    std::optional<std::vector<std::string>> TopDailyContributors; ///< set by the server
};

struct ProgressDailyCombatQuestMessage : GameMessage<72> {
    std::string Username;
    int EntityId = 0;
    std::vector<std::string> TopDailyContributors;
};

// Bulletin board and recruitment

struct RequestGuildBulletinInfoMessage : GameMessage<188> {
};

struct GuildBulletinBoardInfoMessage : GameMessage<189> {
    std::string Message;
    std::string DiscordInvitationCode;
};

struct GuildBulletinBoardEditResponseMessage : GameMessage<190> {
    bool Success = false;
};

struct GuildUpdateRecruitmentStateMessage : GameMessage<212> {
    bool Value = false;
};

struct GuildUpdateStatusMessage : GameMessage<213> {
    ClanCategory Status{};
};

struct GuildUpdatePrimaryLanguageMessage : GameMessage<214> {
    std::string Language;
};

struct GuildRequestRecruitmentMessageMessage : GameMessage<217> {
    std::optional<std::string> RecruitmentMessage; ///< set by the server
};

struct GuildUpdateRecruitmentMessageMessage : GameMessage<215> {
    std::string RecruitmentMessage;
};

struct GuildUpdateMinimumTotalLevelRequirementMessage : GameMessage<216> {
    int MinimumTotalLevel = 0;
};
