/*
 * Pairs the message structs for tasks, quests, pets and exterminating with the names of their
 * fields. Each entry gives the struct first and then its members in the order in which the struct
 * declares them; a message without data, such as RequestQuestsMessage, gives the struct alone. The
 * numeric message ids are not repeated here, because they are part of the struct's base class,
 * GameMessage.
 */
#include "messages/TaskMessages.h"

#include "base/Record.h"

// A new, renamed or removed struct member needs the same change in its entry here. Equal field
// names do not imply equal types: TaskId is an int here but a std::uint8_t in CompleteTaskMessage,
// where 300 would become 44.
MESSAGE_RECORD(StartTaskMessage, TaskType, TaskId, UseInventoryConsumables)
MESSAGE_RECORD(StartQuestMessage, TaskType, TaskId, UseInventoryConsumables, QuestActionIndex)
MESSAGE_RECORD(TaskStartedMessage, TaskType, TaskId)
MESSAGE_RECORD(CompleteTaskMessage, TaskType, TaskId, ItemAmount, UpgradeInteraction, PotionInteraction)
MESSAGE_RECORD(CompletePlunderTaskMessage, TaskId, ReceivedItemId, ReceivedItemAmount, UpgradeInteraction)
MESSAGE_RECORD(FailPlunderTaskMessage)
MESSAGE_RECORD(ActiveTaskCancelledMessage)
MESSAGE_RECORD(ReadMultipleEnchantmentScrollsMessage, ScrollItemId, Amount)
MESSAGE_RECORD(BreakGemstonesMessage, GemstoneItemId, Amount)
MESSAGE_RECORD(CreateSymbolJewelryMessage, TaskId, ChosenJewelryItemId)
MESSAGE_RECORD(RequestQuestsMessage)
MESSAGE_RECORD(ReceiveQuestsMessage, DailyQuests, WeeklyQuests, AvailableDailyRerolls, AvailableWeeklyRerolls,
               QuestPlayerAction, OriginalTaskType, OriginalTaskId)
MESSAGE_RECORD(QuestCompletedMessage, QuestType, QuestPeriodType)
MESSAGE_RECORD(ClaimQuestRewardMessage, QuestType, Period)
MESSAGE_RECORD(ClaimedQuestRewardMessage, QuestType, QusetPeriodType, ItemId, ItemAmount, ReceivedExperience,
               ReceivedExperienceSkill, ReceivedPetItemId)
MESSAGE_RECORD(RequestQuestRerollMessage, Period, QuestType)
MESSAGE_RECORD(ResponseQuestRerollMessage, Period, OldQuestType, NewQuest)
MESSAGE_RECORD(RequestPetsInfoMessage)
MESSAGE_RECORD(ReceivePetsInfoMessage, PetInfos)
MESSAGE_RECORD(StartPetTaskMessage, Skill, TaskId)
MESSAGE_RECORD(PetCompletedTaskMessage, Skill, TaskId, RewardItemId, RewardItemAmount, StopTask, TaskFailed)
MESSAGE_RECORD(CancelPetTaskMessage)
MESSAGE_RECORD(UpgradeEquippedPetMessage)
MESSAGE_RECORD(GetExterminatingAssignmentMessage, ExterminatingExpertId)
MESSAGE_RECORD(ReceiveExterminatingAssignmentMessage, Assignment, StartCombat)
MESSAGE_RECORD(CompleteExterminatingAssignmentMessage, MonsterName, AwardedPoints)
MESSAGE_RECORD(BuyExterminatingUnlockMessage, UnlockType)
