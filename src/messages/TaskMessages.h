#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "data/Enums.h"
#include "data/quests/QuestType.h"
#include "messages/NetworkMessage.h"
#include "messages/PayloadRecords.h"

/// Messages for skilling tasks, quests, pets and exterminating.

// The player's current task. The server responds to `StartTaskMessage` with `TaskStartedMessage`.

struct StartTaskMessage : GameMessage<3> {
    int TaskType = 0; ///< value of the enum `TaskType`
    int TaskId = 0;
    bool UseInventoryConsumables = false;
};

struct StartQuestMessage : GameMessage<285> {
    int TaskType = 0; ///< value of the enum `TaskType`
    int TaskId = 0;
    bool UseInventoryConsumables = false;
    std::uint8_t QuestActionIndex = 0;
};

struct TaskStartedMessage : GameMessage<191> {
    int TaskType = 0; ///< value of the enum `TaskType`
    int TaskId = 0;
};

struct CompleteTaskMessage : GameMessage<4> {
    std::uint8_t TaskType = 0; ///< value of the enum `TaskType`
    std::uint8_t TaskId = 0;
    int ItemAmount = 0;
    std::uint8_t UpgradeInteraction = 0; ///< the bonus received; value of the enum `TaskUpgradeInteraction`
    std::uint8_t PotionInteraction = 0;  ///< 1 if a potion also gives the player the products' value in gold
};

struct CompletePlunderTaskMessage : GameMessage<81> {
    int TaskId = 0;
    int ReceivedItemId = 0;
    int ReceivedItemAmount = 0;
    TaskUpgradeInteraction UpgradeInteraction{};
};

struct FailPlunderTaskMessage : GameMessage<82> {
};
struct ActiveTaskCancelledMessage : GameMessage<192> {
};

// Instant tasks

struct ReadMultipleEnchantmentScrollsMessage : GameMessage<182> {
    int ScrollItemId = 0;
    int Amount = 0;
};

struct BreakGemstonesMessage : GameMessage<183> {
    int GemstoneItemId = 0;
    int Amount = 0;
};

struct CreateSymbolJewelryMessage : GameMessage<222> {
    int TaskId = 0;
    int ChosenJewelryItemId = 0;
};

// Quests

struct RequestQuestsMessage : GameMessage<275> {
};

struct ReceiveQuestsMessage : GameMessage<276> {
    std::vector<NetworkQuestEntry> DailyQuests;
    std::vector<NetworkQuestEntry> WeeklyQuests;
    std::uint8_t AvailableDailyRerolls = 0;
    std::uint8_t AvailableWeeklyRerolls = 0;
    std::uint8_t QuestPlayerAction = 0; ///< value of the enum `QuestPlayerAction`
    std::uint8_t OriginalTaskType = 0;  ///< type of the task before the quest; value of the enum `TaskType`
    std::uint8_t OriginalTaskId = 0;    ///< id of the task before the quest
};

struct QuestCompletedMessage : GameMessage<279> {
    ::QuestType QuestType{};
    ::QuestPeriodType QuestPeriodType{};
};

struct ClaimQuestRewardMessage : GameMessage<277> {
    ::QuestType QuestType{};
    QuestPeriodType Period{};
};

struct ClaimedQuestRewardMessage : GameMessage<278> {
    ::QuestType QuestType{};
    QuestPeriodType QusetPeriodType{};
    int ItemId = 0;
    int ItemAmount = 0;
    int ReceivedExperience = 0;
    std::uint8_t ReceivedExperienceSkill = 0; ///< value of the enum `Skill`
    int ReceivedPetItemId = 0;                ///< 0 if the reward contains no pet
};

struct RequestQuestRerollMessage : GameMessage<282> {
    QuestPeriodType Period{};
    std::uint8_t QuestType = 0; ///< value of the enum `QuestType`
};

struct ResponseQuestRerollMessage : GameMessage<283> {
    QuestPeriodType Period{};
    std::uint8_t OldQuestType = 0; ///< value of the enum `QuestType`
    NetworkQuestEntry NewQuest;
};

// Pets

struct RequestPetsInfoMessage : GameMessage<317> {
};

struct ReceivePetsInfoMessage : GameMessage<318> {
    std::vector<NetworkPetInfo> PetInfos;
};

struct StartPetTaskMessage : GameMessage<319> {
    ::Skill Skill{};
    std::uint8_t TaskId = 0;
};

struct PetCompletedTaskMessage : GameMessage<321> {
    ::Skill Skill{};
    std::uint8_t TaskId = 0;
    int RewardItemId = 0;
    int RewardItemAmount = 0;
    bool StopTask = false;
    bool TaskFailed = false;
};

struct CancelPetTaskMessage : GameMessage<320> {
};
struct UpgradeEquippedPetMessage : GameMessage<322> {
};

// Exterminating

struct GetExterminatingAssignmentMessage : GameMessage<344> {
    std::uint8_t ExterminatingExpertId = 0;
};

struct ReceiveExterminatingAssignmentMessage : GameMessage<345> {
    std::optional<ActiveExterminatingAssignment> Assignment;
    bool StartCombat = false;
};

struct CompleteExterminatingAssignmentMessage : GameMessage<346> {
    std::string MonsterName;
    int AwardedPoints = 0;
};

struct BuyExterminatingUnlockMessage : GameMessage<347> {
    ExterminatingShopUnlockType UnlockType{};
};
