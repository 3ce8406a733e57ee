#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "data/items/ItemIdWithCost.h"
#include "messages/NetworkMessage.h"
#include "messages/PayloadRecords.h"

/// Messages for raids: lobby, preparation with a shared vault, and battles.

// Lobby

struct CreateRaidsLobbyMessage : GameMessage<144> {
    ::RaidType RaidType{};
};

struct RaidsLobbyCreationFailedMessage : GameMessage<171> {
};

struct InvitePlayerToRaidsMessage : GameMessage<145> {
    std::string Username; ///< in the request, the invited player; in the invitation, the inviting player
    ::RaidType RaidType{};
    bool RequestResponse = false; ///< whether the server responds, with a confirmation or an error
};

struct AcceptRaidInvitationMessage : GameMessage<148> {
    std::string Username;
    std::optional<std::vector<RaidPlayerInfoToRelayToJoiningPlayer>> ExistingPlayers; ///< set by the server
    ::RaidType RaidType{};                                                            ///< set by the server
};

struct RaidDeclineInvitationMessage : GameMessage<176> {
    std::string InvitingPlayerName;
};

struct PlayerJoinedRaidMessage : GameMessage<150> {
    std::string Username;
    int MaxHealth = 0;
};

struct MarkRaidMemberReadyMessage : GameMessage<146> {
    std::optional<std::string> Username; ///< set by the server
    bool Ready = false;                  ///< set by the server
};

struct LeaveRaidLobbyMessage : GameMessage<149> {
    std::optional<std::string> Username;  ///< set by the server
    std::optional<std::string> NewLeader; ///< set by the server
};

struct RequestKickRaidGroupMemberMessage : GameMessage<260> {
    std::string MemberUsername;
};

struct RequestKickBlockRaidGroupMemberMessage : GameMessage<262> {
    std::string MemberUsername;
};

struct ResponseKickRaidGroupMemberMessage : GameMessage<261> {
    std::string MemberUsername;
    bool Success = false;
};

struct RequestRaidPlayerStatsMessage : GameMessage<174> {
    std::string Username;
};

struct RaidPlayerStatsMessage : GameMessage<175> {
    std::string Username;
    OrderedMap<Skill, int> Levels;
};

// Open lobbies, to which any player can apply

struct OpenRaidLobbyToOtherPlayersMessage : GameMessage<247> {
};

struct RequestOpenReckoningOfTheGodsLobbiesMessage : GameMessage<240> {
    ::RaidType RaidType{};
};

struct ReceiveOpenReckoningOfTheGodsLobbiesMessage : GameMessage<241> {
    std::vector<OpenRaidLobby> Lobbies;
    ::RaidType RaidType{};
};

struct SendApplicationToRaidLobbyMessage : GameMessage<242> {
    std::string RaidLeaderUsername;
};

struct ApplicationToRaidLobbyFailedMessage : GameMessage<243> {
};
struct ApplicationToRaidLobbySuccessMessage : GameMessage<244> {
};

struct RaidLobbyApplicationReceivedMessage : GameMessage<245> {
    std::string ApplicantUsername;
};

struct AcceptRaidLobbyApplicationMessage : GameMessage<246> {
    std::string ApplicantUsername;
};

struct DeclineRaidLobbyApplicationMessage : GameMessage<263> {
    std::string Username;
};

// Start, phases and end of a raid

struct StartRaidMessage : GameMessage<166> {
    ::RaidType RaidType{};
    std::vector<RaidPhase> Nodes; ///< the phases of the raid, in order
    int MeleeEnemies = 0;
    int ArcheryEnemies = 0;
    int MagicEnemies = 0;
};

struct StartRaidPhaseMessage : GameMessage<147> {
    RaidPhase Phase{}; ///< set by the server
};

struct RaidPartyDefeatedMessage : GameMessage<162> {
};

struct RaidEndRunMessage : GameMessage<170> {
    OrderedMap<std::string, ItemIdWithCost> Rewards;
};

// Preparation

struct RaidPlayerStartPrepActivityMessage : GameMessage<154> {
    ::TaskType TaskType{};
    std::uint8_t AdditionalTaskInfo = 0; ///< task id, if the player can choose the task
};

struct RaidPlayerStartedPrepActivityMessage : GameMessage<156> {
    std::string Username;
    ::TaskType TaskType{};
    int TaskTimeMs = 0;
};

struct RaidPlayerFailedToStartTaskMessage : GameMessage<159> {
};

struct RaidPlayerCompletedTaskMessage : GameMessage<167> {
    ::TaskType TaskType{};
    std::uint8_t TaskId = 0;
    std::uint8_t AmountToGive = 0;
};

struct RaidPlayerCompletedTasWithCostsMessage : GameMessage<169> {
    ::TaskType TaskType{};
    std::uint8_t TaskId = 0;
    std::uint8_t AmountToGive = 0;
    std::uint8_t AmountToTake = 0;
};

struct RaidPlayerRefinedWeaponMessage : GameMessage<168> {
    std::string PlayerUsername;
    int RefinedItemId = 0;
    int GemstoneItemId = 0;
};

struct RaidPlayerResourcesForTaskRanOutMessage : GameMessage<160> {
    std::string Username;
};

struct RaidPlayerEndPrepActivityMessage : GameMessage<157> {
};

struct RaidPlayerEndedPrepActivityMessage : GameMessage<158> {
    std::string Username;
};

struct RaidAddLootToVaultMessage : GameMessage<155> {
    int ItemId = 0;
    int Amount = 0;
    std::uint8_t PlayerId = 0;
};

struct RaidAddAndRemoveItemFromVaultMessage : GameMessage<161> {
    int ItemIdToAdd = 0;
    int AmountToAdd = 0;
    std::vector<ItemIdWithCost> ItemsToRemove;
    std::uint8_t PlayerId = 0;
};

struct InteractWithRaidVaultItemMessage : GameMessage<151> {
    int ItemId = 0;
};

struct RaidPlayerEquippedItemMessage : GameMessage<152> {
    std::string Username;
    int ItemId = 0;
    int UnequippedItemId = 0; ///< 0 if the slot was empty
};

struct RaidPlayerUnequippedItemMessage : GameMessage<153> {
    std::optional<std::string> Username; ///< set by the server
    int ItemId = 0;
};

// Battles

struct RaidPartyStartCombatMessage : GameMessage<163> {
    std::vector<std::uint8_t> FirstBatchOfEnemyIds;
};

struct RaidEnemyAttackPlayersMessage : GameMessage<164> {
    OrderedMap<std::string, RaidPlayerGotHit> DamagedPlayers;
};

struct RaidPlayerAttackEnemyMessage : GameMessage<165> {
    std::string PlayerUsername;
    std::uint8_t EnemyIndex = 0;
    std::uint8_t Damage = 0;
    int UsedAmmoItemId = 0; ///< 0 if the attack uses no ammunition
};

struct RaidCitadelHitEnemyMessage : GameMessage<270> {
    RaidCitadelEnemyType EnemyType{};
    std::uint8_t EnemiesKilled = 0;
    std::uint8_t CitadelOffencePercentage = 0;
};

struct RaidEnemyHitCitadelMessage : GameMessage<271> {
};
