#pragma once

#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "data/PlayerFacts.h"
#include "data/combat/EnemyLoot.h"
#include "data/quests/QuestType.h"

/// A quest that the server can offer to players.
struct QuestEntryInfo {
    static constexpr int NoTarget = -1;

    ::QuestType QuestType = {};
    ::Skill Skill = {};
    QuestDifficulty Difficulty = {};
    QuestPeriodType EnforcedPeriodType = {}; ///< `None` allows both daily and weekly
    bool DisableForIronmen = false;
    // The id of the task, item drop or monster that increments `Completions`. The other ids are `NoTarget`.
    int IncrementCompletionsOnTaskIdCompleted = NoTarget;
    int IncrementCompletionsOnItemIdDrop = NoTarget;
    int IncrementCompletionsOnEnemyKilledId = NoTarget;
    int IncrementCompletionsOnEnemyKilledInSingleHitId = NoTarget;
    int Weight = 50;
    bool CanOnlyBeCompletedOnce = false;
    std::string TitleLocKey;
    std::string DescriptionLocKey;
    int MinCompletions = 0;
    int MaxCompletions = 0;
    int AbsoluteMaxCompletionsWithModifiers = 0;
    std::vector<int> RandomlySelectedSkillForExperienceReward;
    int MinimumExperienceReward = 0;
    int MaximumExperienceReward = 0;
    int MinimumLevelRequired = 0;
    int MaximumLevelAccepted = 0;
    ::Skill AdditionalSkillRequirement = {};
    int AdditionalSkillLevelRequirement = 0;
    std::vector<EnemyLoot> Loot;
    int TaskPageTargetIndex = 0;
    double PetChancePercentage = 0;

    // The player's progress
    int Completions = 0;
    int RequiredCompletions = 0;
    bool IsClaimed = false;

    bool IsCompleted() const { return Completions >= RequiredCompletions; }

    // Currently unused.
    void ResetRuntimeFields();
};

/// All quests by skill. The skills are in the order in which the game data first mentions them.
namespace QuestDatabase
{
inline OrderedMap<Skill, std::vector<QuestEntryInfo *>> Quests;

/// Throws if there are no quests, because then the game data is damaged.
void Initialize(OrderedMap<std::string, std::vector<QuestEntryInfo>> &groups);
/// Returns `nullptr` if the game data does not contain the quest.
QuestEntryInfo *TryLoadQuestByType(QuestType type);
/// True if the player has the materials to complete the quest's task `completionsLeft` times.
bool HaveResourcesToCompleteQuest(const QuestEntryInfo &quest, int completionsLeft,
                                  const PlayerFacts &player = PlayerFacts::Local());
} // namespace QuestDatabase
