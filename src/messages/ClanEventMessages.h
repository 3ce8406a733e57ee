#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/DateTime.h"
#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "data/items/ItemIdWithCost.h"
#include "messages/NetworkMessage.h"
#include "messages/PayloadRecords.h"

/// Messages for minigames, clan events and clan boss fights.

// Minigames: clan events that the server schedules

struct MinigameStartInfoMessage : GameMessage<119> {
    std::int64_t NextMinigameStartTimeTicks = 0;
    Skill NextMinigameType{};
};

struct OfferMinigameEventMessage : GameMessage<109> {
    ::Skill Skill{};
    DateTime StartTime;
};

struct JoinMinigameMessage : GameMessage<107> {
    bool Failed = false;
};

struct FailedToJoinMinigameMessage : GameMessage<117> {
    std::int64_t NextEventStartTimeTicks = 0;
};

struct PlayerJoinedMinigameMessage : GameMessage<110> {
    NetworkMinigamePlayer Player;
};

struct PlayerMinigameStartMessage : GameMessage<111> {
    std::vector<NetworkMinigamePlayer> Players;
};

struct UpdateMinigamePlayerPowerMessage : GameMessage<112> {
    std::string Username;
    int NewPower = 0;
};

struct RequestMinigameStateMessage : GameMessage<267> {
};

struct ResponseMinigameStateMessage : GameMessage<268> {
    std::vector<NetworkMinigamePlayer> PlayerStates;
    double MsSinceLocalPlayerPreviousAttack = 0;
};

struct LeaveMinigameMessage : GameMessage<108> {
};

struct PlayerLeftMinigameMessage : GameMessage<129> {
    std::string Username;
};

struct MinigameEndedMessage : GameMessage<113> {
    std::optional<OrderedMap<int, int>> ItemRewards;
    int GainedExperience = 0;
    std::int64_t NextMinigameStartTimeTicks = 0;
    Skill NextMinigameType{};
    bool ItemsAlreadyClaimed = false;
    int Progress = 0;
};

struct CollectMinigameRewardItemMessage : GameMessage<114> {
    int ItemId = 0;
};

struct CollectAllMinigameRewardItemsMessage : GameMessage<115> {
    OrderedMap<int, int> ClaimedItems;
};

// Clan events that a member starts

struct GuildEventLobbyStatesMessage : GameMessage<269> {
    std::vector<GuildEventLobbyState> States;
};

struct InviteClanToEventMessage : GameMessage<184> {
    std::optional<std::string> Username; ///< set by the server
    ClanEventType EventType{};           ///< set by the server
};

struct JoinClanEventMessage : GameMessage<185> {
    std::optional<std::string> Username; ///< set by the server
    ClanEventType EventType{};
    std::optional<std::vector<std::string>> ExistingParticipants; ///< set by the server
};

struct LeaveClanEventMessage : GameMessage<187> {
    std::optional<std::string> Username; ///< set by the server
    ClanEventType EventType{};
};

struct StartClanEventMessage : GameMessage<186> {
    std::optional<std::vector<NetworkMinigamePlayer>> ParticipatingPlayers; ///< set by the server
    ClanEventType EventType{};
    ::Skill Skill{};      ///< set by the server
    bool AutoRun = false; ///< whether the next event starts automatically after this one
};

struct RequestEndClanEventAutoRunMessage : GameMessage<210> {
};

struct EndClanEventAutoRunConfirmationMessage : GameMessage<211> {
    std::string PlayerName;
};

struct CombatClanEventPlayersDealtDamageMessage : GameMessage<225> {
    OrderedMap<std::uint8_t, int> PlayerDamagesByIndex;
};

struct CombatClanLootEventPlayersDealtDamageMessage : GameMessage<226> {
    OrderedMap<std::uint8_t, int> PlayerDamagesByIndex;
    OrderedMap<std::string, ItemIdWithCost> ReceivedLoot;
};

// Clan boss fights

struct RequestClanBossInfoMessage : GameMessage<337> {
    ClanEventBossType BossType{};
    std::optional<OrderedMap<PvmStatType, int>> Stats;                    ///< set by the server
    std::optional<OrderedMap<ClanBossModifierType, int>> ActiveModifiers; ///< set by the server
    std::uint8_t PlayersInFight = 0;                                      ///< set by the server
};

struct ClanBossPurchaseModifierMessage : GameMessage<333> {
    ClanEventBossType BossType{};
    ClanBossModifierType ModifierType{};
};

struct ClanBossPurchaseModifierPurchasedMessage : GameMessage<334> {
    std::string Username;
    ClanEventBossType BossType{};
    ClanBossModifierType ModifierType{};
    int NewTier = 0;
};

struct ClanBossModifierStatesMessage : GameMessage<335> {
    ClanEventBossType BossType{};
    std::optional<OrderedMap<ClanBossModifierType, int>> ActiveModifiers; ///< set by the server
};

struct InviteClanToBossFightMessage : GameMessage<324> {
    std::optional<std::string> Username; ///< set by the server
    ClanEventBossType BossType{};
};

struct JoinClanBossFightMessage : GameMessage<325> {
    std::optional<std::string> Username; ///< set by the server
    ClanEventBossType BossType{};
    std::optional<std::vector<std::string>> ExistingParticipants; ///< set by the server
};

struct StartClanBossFightMessage : GameMessage<327> {
    std::optional<std::vector<NetworkClanBossFightPlayer>> ParticipatingPlayers; ///< set by the server
    ClanEventBossType BossType{};                                                ///< set by the server
    int PlayerAttackSpeedMs = 0;                                                 ///< set by the server
};

struct JoinClanBossFightMidRunMessage : GameMessage<339> {
    std::vector<NetworkClanBossFightPlayer> ParticipatingPlayers;
    ClanEventBossType BossType{};
    int PlayerAttackSpeedMs = 0;
    int CurrentHealth = 0;
    DateTime RunStartTime;
};

struct PlayerJoinedClanBossFightMidRunMessage : GameMessage<340> {
    NetworkClanBossFightPlayer NewPlayer;
};

struct ClanBossEnemyAttackedPlayersMessage : GameMessage<330> {
    OrderedMap<std::uint8_t, DamageTakenAndCurrentHealth> PlayerDamagesByIndex;
    std::vector<std::uint8_t> PlayersKilledById;
};

struct ClanBossPlayersAttackedEnemyMessage : GameMessage<331> {
    OrderedMap<std::uint8_t, std::uint8_t> PlayerDamagesByIndex;
    int PlayerAttackIntervalMs = 0;
};

struct ClanBossPlayerDiedMessage : GameMessage<332> {
    std::vector<std::uint8_t> PlayersKilledById;
    bool IsEveryoneDead = false;
};

struct RecentlyDiedToClanBossMessage : GameMessage<342> {
    int SecondsUntilCanRejoin = 0;
};

struct LeaveClanBossFightMessage : GameMessage<326> {
    std::optional<std::string> Username; ///< set by the server
    ClanEventBossType BossType{};
    ClanBossLeaveReason LeaveReason{}; ///< set by the server
};

struct ClanBossDefeatedMessage : GameMessage<338> {
    ClanEventBossType BossType{};
    std::vector<ClanBossLoot> Loot;
};

// Number of boss kills

struct RequestClanPvmStats : GameMessage<323> {
    std::optional<OrderedMap<PvmStatType, int>> Stats; ///< set by the server
};
