#include "data/quests/QuestRules.h"

#include "data/pets/PetDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "data/skilling/TaskDatabase.h"

std::optional<TaskType> QuestRules::GetTargetTaskType(const QuestEntryInfo &quest)
{
    const bool isForBars = quest.QuestType >= QuestType::QuestEasyBronzeBar &&
                           quest.QuestType <= QuestType::QuestExtremeTitaniumBar;
    return isForBars ? TaskType::Smelting : SkillManager::TryGetTaskTypeBySkill(quest.Skill);
}

const JobTask *QuestRules::FindTargetTask(const QuestEntryInfo &quest)
{
    const auto type = GetTargetTaskType(quest);
    return type ? TaskDatabase::FindTask(*type, quest.IncrementCompletionsOnTaskIdCompleted) : nullptr;
}

bool QuestRules::IsTarget(const QuestEntryInfo &quest, TaskType type, int taskId)
{
    return quest.IncrementCompletionsOnTaskIdCompleted == taskId && taskId != QuestEntryInfo::NoTarget &&
           GetTargetTaskType(quest) == type;
}

const JobTask *QuestRules::FindTargetMonster(const QuestEntryInfo &quest)
{
    const int killed = quest.IncrementCompletionsOnEnemyKilledId;
    return TaskDatabase::FindTask(
        TaskType::Combat,
        killed != QuestEntryInfo::NoTarget ? killed : quest.IncrementCompletionsOnEnemyKilledInSingleHitId);
}

bool QuestRules::IsExtendedToAWeek(const QuestEntryInfo &quest, QuestPeriodType period)
{
    return period == QuestPeriodType::Weekly && quest.EnforcedPeriodType != QuestPeriodType::Weekly;
}

int QuestRules::GetRewardModifier(const QuestEntryInfo &quest, QuestPeriodType period)
{
    return IsExtendedToAWeek(quest, period) ? SettingsDatabase::SharedSettings().WeeklyQuestRewardModifier
                                            : 1;
}

double QuestRules::GetPetChance(const QuestEntryInfo &quest, QuestPeriodType period)
{
    const bool isDoubled = period == QuestPeriodType::Weekly &&
                           quest.EnforcedPeriodType == QuestPeriodType::None &&
                           !SkillManager::IsCombatSkill(quest.Skill);
    return quest.PetChancePercentage * GetRewardModifier(quest, period) * (isDoubled ? 2 : 1);
}

std::vector<int> QuestRules::GetPetItemIds(const QuestEntryInfo &quest)
{
    if (SkillManager::IsCombatSkill(quest.Skill))
        return {PetDatabase::CombatPets.begin(), PetDatabase::CombatPets.end()};
    const auto *pet = PetDatabase::PetItemIds.Find(quest.Skill);
    return pet ? std::vector{*pet} : std::vector<int>();
}

bool QuestRules::UsesConsumablesFor(const JobTask &next, const TaskWithConsumables &beforeQuests,
                                    const TaskWithConsumables &current)
{
    if (&next == beforeQuests.Task)
        return beforeQuests.UsesConsumables;
    return current.UsesConsumables && current.Task &&
           current.Task->Skill == next.Skill; // other skills use other consumables
}

bool QuestRules::BecomesIdleAfter(QuestPlayerAction choice, const JobTask &lastTask)
{
    return choice == QuestPlayerAction::ReturnToTaskAfterCompletion ||
           (choice == QuestPlayerAction::AutoComplete && !lastTask.Costs.empty());
}

size_t QuestRules::GetMaxQuestsShown(QuestPeriodType period)
{
    return period == QuestPeriodType::Daily ? 16 : 12;
}

DateTime QuestRules::GetNextReset(QuestPeriodType period, DateTime now)
{
    using std::chrono::days;
    const auto today = now.Date();
    if (period != QuestPeriodType::Weekly)
        return today + days(1);
    const auto toMonday = std::chrono::Monday - today.Weekday();
    return today + (toMonday == days(0) ? days(7) : toMonday);
}
