#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "messages/NetworkMessage.h"
#include "messages/PayloadRecords.h"

/// Messages for fights against monsters, alone or in a group of up to three players.

// Fights

struct StartCombatMessage : GameMessage<15> {
    int TaskId = 0;
    std::uint8_t EatPercentage = 0;    ///< auto-eat uses food below this health, in percent
    AttackStyle AttackStyleWeakness{}; ///< set by the server
    bool UsingPickyEater = false; ///< the setting `PickyEater`: auto-eat wastes as little healing as possible
    std::optional<std::vector<CombatTeamPlayer>> TeamMemberStats; ///< set by the server
};

struct PlayerHitsEnemyMessage : GameMessage<16> {
    std::uint8_t Damage = 0;
    int Health = 0;
    std::optional<std::vector<int>> Loot;   ///< two numbers: item id and amount
    std::uint8_t PlayerId = 0;              ///< the attacker's index in the group
    std::uint8_t PlayerReceivingLootId = 0; ///< the looting player's index in the group
    bool UseAmmunition = false;
    int EnemyRespawnTimeMS = 0;
    bool EndCombat = false;
};

struct EnemyHitsPlayerMessage : GameMessage<17> {
    std::uint8_t DamageInflicted = 0;
    int FoodConsumedItemId = 0; ///< 0 if the player ate nothing
    std::uint8_t PlayerId = 0;  ///< the attacked player's index in the group
    std::uint8_t PlayerCurrentHealth = 0;
    std::uint8_t NextAttackStyle = 0; ///< value of the enum `AttackStyle`
};

struct EndCombatMessage : GameMessage<18> {
    CombatEndReason Reason{};            ///< set by the server
    std::optional<std::string> Username; ///< set by the server
};

struct EndBossRunMessage : GameMessage<142> {
};

struct UpdateCombatStyleMessage : GameMessage<76> {
    std::uint8_t CombatStyle = 0;
};

struct SetAttackTypeDefenseMessage : GameMessage<223> {
    ::AttackType AttackType{};
};

struct EatMessage : GameMessage<21> {
    int ItemId = 0;
};

struct ManualCombatEatMessage : GameMessage<78> {
    int ItemId = 0;
    std::uint8_t PlayerId = 0;
};

struct CollectLootMessage : GameMessage<19> {
    int ItemId = 0;
};

struct CollectAllLootMessage : GameMessage<20> {
};

struct KronosExtraLootTriggeredMessage : GameMessage<227> {
    std::uint8_t MemberIndexReceivingLoot = 0;
    int ItemId = 0;
    int Amount = 0;
};

struct YoinkUpgradeProcMessage : GameMessage<229> {
    int ItemId = 0;
};

// Group fights

struct SetFoodSettingsGroupCombatMessage : GameMessage<29> {
    std::uint8_t EatPercentage = 0;
    bool UsingPickyEater = false;
};

struct GroupCombatPlayerConsumeFoodMessage : GameMessage<133> {
    int FoodConsumedItemId = 0;
    std::uint8_t PlayerId = 0;
};

struct GroupCombatMemberDiedMessage : GameMessage<134> {
    std::uint8_t MemberId = 0;
};

struct PlayerLeftGroupCombatMessage : GameMessage<138> {
    std::string Username;
};

struct GroupMemberStatsUpdatedMessage : GameMessage<74> {
    std::uint8_t MemberId = 0;
    std::uint8_t MemberHealth = 0;
    std::uint8_t MemberMaxHealth = 0;
    int MemberAttackInterval = 0;
};

struct GroupMemberEquipmentChangeMessage : GameMessage<75> {
    std::uint8_t MemberId = 0;
    std::vector<int> EquippedItems;
    int AttackInterval = 0;
};

struct GroupCombatMemberChangedProtectionMessage : GameMessage<224> {
    std::uint8_t AttackType = 0; ///< value of the enum `AttackType`
    std::uint8_t MemberIndex = 0;
};

struct SendEmojiMessage : GameMessage<73> {
    EmojiType Emoji{};
    std::uint8_t PlayerId = 0; ///< the player's index in the group; set by the server
};

struct RequestCombatGroupMemberProfileMessage : GameMessage<255> {
    std::string MemberUsername;
};

struct ReceiveCombatGroupMemberProfileMessage : GameMessage<256> {
    std::string MemberUsername;
    std::vector<int> EquippedItems;
    OrderedMap<Skill, int> CombatSkillLevels;
};

// Lobby of a group

struct CreateCombatTeamMessage : GameMessage<22> {
    int TaskId = 0;
};

struct SendCombatTeamInvitationMessage : GameMessage<23> {
    std::string ToUsername;
};

struct ReceiveCombatTeamInvitationMessage : GameMessage<24> {
    std::string FromUsername;
    int TaskId = 0;
};

struct AcceptCombatTeamInvitationMessage : GameMessage<25> {
    std::string Username;
    std::string TeamLeaderUsername;
};

struct CombatGroupJoinResponseMessage : GameMessage<80> {
    GroupInvitationResponse Response{};
};

struct InformNewMemberOfExistinGroupMembersMessage : GameMessage<26> {
    std::vector<CombatTeamPlayer> ExistingMembers;
    int TaskId = 0;
    AttackStyle NpcAttackStyleWeakness{};
};

struct InformExistingMembersOfNewGroupMemberMessage : GameMessage<27> {
    CombatTeamPlayer NewMember;
};

struct ReadyForCombatMessage : GameMessage<31> {
    std::optional<std::string> Username; ///< set by the server
};

struct LeaveCombatLobbyMessage : GameMessage<28> {
};

struct PlayerLeftCombatLobbyMessage : GameMessage<30> {
    std::string Username;
};

struct RequestKickCombatGroupMemberMessage : GameMessage<257> {
    std::string MemberUsername;
};

struct RequestKickBlockCombatGroupMemberMessage : GameMessage<259> {
    std::string MemberUsername;
};

struct ResponseKickCombatGroupMemberMessage : GameMessage<258> {
    std::string MemberUsername;
    bool Success = false;
};

// Open lobbies, to which any player can apply

struct OpenUpCombatLobbyMessage : GameMessage<250> {
};

struct RequestOpenCombatLobbiesByZoneMessage : GameMessage<248> {
    std::uint8_t ZoneId = 0;
};

struct ReceiveOpenCombatLobbiesByZoneMessage : GameMessage<249> {
    std::vector<OpenCombatLobby> Lobbies;
};

struct ApplyToCombatLobbyMessage : GameMessage<251> {
    std::string CombatLobbyLeaderUsername;
    std::uint8_t TaskId = 0;
};

struct ApplicationToCombatLobbyResultMessage : GameMessage<252> {
    bool Success = false;
};

struct ReceiveApplicationToCombatLobbyMessage : GameMessage<254> {
    std::string Applicant;
};

struct AcceptCombatLobbyApplicationMessage : GameMessage<253> {
    std::string Applicant;
};

struct DeclineCombatLobbyApplicationMessage : GameMessage<264> {
    std::string Username;
};

// Number of boss kills

struct RequestPvmStatsMessage : GameMessage<172> {
};

struct PvmStatsMessage : GameMessage<173> {
    OrderedMap<PvmStatType, int> Stats;
};
