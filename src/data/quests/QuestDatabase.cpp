#include "data/quests/QuestDatabase.h"

#include "base/Log.h"
#include "base/Record.h"
#include "data/quests/QuestRules.h"
#include "data/skilling/JobTask.h"

TOLERANT_RECORD(QuestEntryInfo, QuestType, Skill, Difficulty, EnforcedPeriodType, DisableForIronmen,
                IncrementCompletionsOnTaskIdCompleted, IncrementCompletionsOnItemIdDrop,
                IncrementCompletionsOnEnemyKilledId, IncrementCompletionsOnEnemyKilledInSingleHitId, Weight,
                CanOnlyBeCompletedOnce, TitleLocKey, DescriptionLocKey, MinCompletions, MaxCompletions,
                AbsoluteMaxCompletionsWithModifiers, RandomlySelectedSkillForExperienceReward,
                MinimumExperienceReward, MaximumExperienceReward, MinimumLevelRequired, MaximumLevelAccepted,
                AdditionalSkillRequirement, AdditionalSkillLevelRequirement, Loot, TaskPageTargetIndex,
                PetChancePercentage, Completions, RequiredCompletions, IsClaimed)

namespace
{
OrderedMap<QuestType, QuestEntryInfo *> questsByType;
}

void QuestEntryInfo::ResetRuntimeFields()
{
    Completions = 0;
    RequiredCompletions = 0;
    IsClaimed = false;
}

void QuestDatabase::Initialize(OrderedMap<std::string, std::vector<QuestEntryInfo>> &groups)
{
    Quests.Clear();
    questsByType.Clear();
    if (groups.IsEmpty()) {
        Log::Info("No quest documents received. Throwing an exception.");
        throw std::invalid_argument("The game data has no quests");
    }
    size_t count = 0;
    for (auto &[name, group] : groups) {
        for (auto &quest : group) {
            auto *quests = Quests.Find(quest.Skill);
            if (!quests)
                quests = &Quests.Add(quest.Skill, {});
            quests->push_back(&quest);
            ++count;
        }
    }
    for (const auto &[skill, quests] : Quests)
        for (auto *quest : quests)
            if (!questsByType.Contains(quest->QuestType))
                questsByType.Add(quest->QuestType, quest);
    Log::Info("Loaded " + std::to_string(Quests.Size()) + " quest types and " + std::to_string(count) +
              " total quests!");
}

QuestEntryInfo *QuestDatabase::TryLoadQuestByType(QuestType type)
{
    auto *quest = questsByType.Find(type);
    return quest ? *quest : nullptr;
}

bool QuestDatabase::HaveResourcesToCompleteQuest(const QuestEntryInfo &quest, int completionsLeft,
                                                 const PlayerFacts &player)
{
    const auto *task = QuestRules::FindTargetTask(quest);
    return !task || task->CanAfford(completionsLeft, player);
}
