#pragma once

#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "data/PlayerFacts.h"
#include "data/combat/EnemyLoot.h"
#include "data/quests/QuestType.h"

/// A quest that the server may offer.
struct QuestEntryInfo {
    static constexpr int NoTarget = -1;

    ::QuestType QuestType = {};
    ::Skill Skill = {};
    QuestDifficulty Difficulty = {};
    QuestPeriodType EnforcedPeriodType = {}; ///< `None` lets it run daily and weekly
    bool DisableForIronmen = false;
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

    // How far the player is
    int Completions = 0;
    int RequiredCompletions = 0;
    bool IsClaimed = false;

    bool IsCompleted() const { return Completions >= RequiredCompletions; }

    // Without a caller in the game.
    void ResetRuntimeFields();
};

/// Every quest, by skill; the skills in the order of their first quest.
namespace QuestDatabase
{
inline OrderedMap<Skill, std::vector<QuestEntryInfo *>> Quests;

/// Throws without any group: a game without quests is a damaged document.
void Initialize(OrderedMap<std::string, std::vector<QuestEntryInfo>> &groups);
/// Null for a quest that the game data lacks.
QuestEntryInfo *TryLoadQuestByType(QuestType type);
/// Whether the player can pay for the completions that the quest still asks for.
bool HaveResourcesToCompleteQuest(const QuestEntryInfo &quest, int completionsLeft,
                                  const PlayerFacts &player = PlayerFacts::Local());
} // namespace QuestDatabase
