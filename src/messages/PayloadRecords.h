/*
 * Defines the plain structs that messages for trading, offline progress, fights, raids and clans
 * embed as parts. They hold data without checking it, so the code that fills them has to keep
 * related members consistent, such as lists that run in parallel. Many counters and ids are
 * `std::uint8_t` and hold 0 to 255; a larger value wraps around when it is converted, so 256
 * becomes 0.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/DateTime.h"
#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "data/clan/GuildRecords.h"
#include "data/market/MarketOfferNetwork.h"
#include "data/market/ReceivedItems.h"
#include "data/quests/QuestLists.h"

/// Records that several messages contain.

// Items

/// An item that another player has sent.
struct ItemIdItemAmount {
    int ItemId = 0;
    int ItemAmount = 0;
    std::string Sender;
};

// Not interchangeable with `ItemIdItemAmount`: the JSON key is `Amount` here and `ItemAmount`
// there.
struct NetworkInventoryItem {
    int ItemId = 0;
    int Amount = 0;
};

struct ItemSpecialEffectTriggerNetwork {
    int ItemId = 0;
    OrderedMap<ItemEffectTriggerType, int> EffectsAndPower;
};

// Trading

struct ShopListingItem {
    int ItemId = 0;
    // Three items at a `Price` of 50 cost 150 gold together.
    int Amount = 0;
    int Price = 0; ///< gold per item
};

// Tasks, quests and pets

struct NetworkPetInfo {
    ::Skill Skill{};
    float Experience = 0;
};

struct ActiveExterminatingAssignment {
    int AssigningExpertId = 0;
    std::string MonsterName;
    int KillsRequired = 0;
    // Counts up towards `KillsRequired`: with 12 of 50, 38 kills remain.
    int KillsAcquired = 0;
};

// Offline progress

struct SkillingOfflineProgressNetwork {
    // Element 2 here belongs to element 2 of the amounts, so adding, removing or sorting must be
    // done in both lists alike.
    std::vector<int> ReceivedItemIds; ///< in the same order as `ReceivedItemAmounts`
    std::vector<int> ReceivedItemAmounts;
    std::vector<int> ItemsLost; ///< in the same order as `ItemsLostAmounts`
    std::vector<int> ItemsLostAmounts;
    std::vector<Skill> OfflineProgressSkills; ///< in the same order as `OfflineExperiences`
    std::vector<float> OfflineExperiences;
    // Only together with `TaskIdToContinue` does this identify the task.
    TaskType TaskTypeToContinue{};
    std::uint8_t TaskIdToContinue = 0;
};

struct CombatOfflineProgressNetwork {
    OrderedMap<int, int> ReceivedLoot; ///< amounts by item id, like `ConsumedFood`
    OrderedMap<int, int> ConsumedFood;
    // The keys are plain numbers, so they need a cast to `Skill`, unlike the typed list in
    // `SkillingOfflineProgressNetwork`.
    OrderedMap<std::uint8_t, int> ExperiencesReceived; ///< by `Skill`, like `LevelsReceived`
    OrderedMap<std::uint8_t, int> LevelsReceived;
    OrderedMap<int, int> MonsterKillsByTaskId;
    int ExterminatingPointsReceived = 0;
    bool PlayerDied = false;
    // 90000 means a minute and a half after going offline. 0 is also the initial value, so look at
    // `PlayerDied` first.
    double TimeOfDeathMilliseconds = 0; ///< counted from the time when the player went offline
    std::uint8_t TaskId = 0;
    int UsedAmmoAmount = 0;
    // Separate from `PlayerDied`, so the end of a fight can be reported without a death.
    bool CombatEnded = false;
};

struct PetOfflineProgression {
    ::Skill Skill{};
    int TaskId = 0;
    float ExperienceReceived = 0;
    // Amounts by item id in one map, where the skilling record uses two parallel lists.
    OrderedMap<int, int> ItemsReceived;
    OrderedMap<int, int> ItemsLost;
    std::uint8_t OldLevel = 0;
    // Equal to `OldLevel` if the pet gained no level; 7 after 5 means two levels.
    std::uint8_t NewLevel = 0;
};

// Fights

struct CombatTeamPlayer {
    std::string Username;
    bool IsReady = false;
    int CurrentHealth = 0;
    int MaxHealth = 0;
    std::vector<int> EquippedItems;
    int AttackIntervalMS = 0;
    std::uint8_t MemberIndex = 0; ///< index in the group
};

struct OpenCombatLobby {
    std::string LeaderUsername;
    std::uint8_t Members = 0;
    // Holds at most 255 minutes, so a longer time has to be capped before it is stored.
    std::uint8_t LastBroadcastMinutesAgo = 0;
    std::uint8_t TaskId = 0;
};

// Raids

struct OpenRaidLobby {
    std::string LeaderUsername;
    std::uint8_t Members = 0;
    std::uint8_t LastBroadcastMinutesAgo = 0;
};

// Has no current health, unlike `CombatTeamPlayer`.
struct RaidPlayerInfoToRelayToJoiningPlayer {
    std::string Username;
    bool IsReady = false;
    int MaxHealth = 0;
};

struct RaidPlayerGotHit {
    std::uint8_t Damage = 0;
    int FoodIdConsumed = 0;
};

// Clans

struct GuildInvitation {
    std::string GuildName;
    std::string GuildId;
    DateTime Date;
};

struct GuildApplicationForLogin {
    std::string ApplicantName;
    std::string Message;
    int TotalLevelAtTimeOfApplication = 0;
};

// A short form of `GuildEvent` for the lobby. The running flag has a different name there,
// `EventIsRunning`.
struct GuildEventLobbyState {
    ClanEventType EventType{};
    bool EventIsCurrentlyRunning = false;
    std::uint8_t MembersInParty = 0;
};

struct NetworkMinigamePlayer {
    std::string Username;
    int SkillLevel = 0;
    int AttackPower = 0;
    int CurrentProgress = 0;
};

struct NetworkClanBossFightPlayer {
    std::string Username;
    std::uint8_t Id = 0;
    // Limited to 255 like `MaxHealth`, whereas `CombatTeamPlayer` uses `int` for health.
    std::uint8_t CurrentHealth = 0;
    std::uint8_t MaxHealth = 0;
};

struct DamageTakenAndCurrentHealth {
    std::uint8_t DamageTaken = 0;
    // Sent along with the damage, so the receiver can take over this value instead of subtracting.
    std::uint8_t CurrentHealth = 0;
    int ConsumedFoodItemId = 0; ///< 0 if the player ate nothing
};

// Has the shape of `ItemIdItemAmount`, but its name is stored under `Username` and not `Sender`.
struct ClanBossLoot {
    int ItemId = 0;
    int ItemAmount = 0;
    std::string Username;
};
