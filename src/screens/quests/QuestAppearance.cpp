/*
 * Derives a quest's icon, its texts and its relation to the running activity from the target ids
 * in `QuestEntryInfo`. The monster and item ids hold `NoTarget` if unused. Several targets may be
 * set at once, so the order of the checks decides which one is shown. The functions keep no state
 * of their own and read the current activity from the managers at each call.
 */
#include "screens/quests/QuestAppearance.h"

#include <algorithm>

#include "base/Log.h"
#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/items/ItemDatabase.h"
#include "data/quests/QuestLists.h"
#include "data/quests/QuestRules.h"
#include "data/skilling/SkillManager.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/LocalizationManager.h"
#include "screens/skilling/TaskPages.h"
#include "state/combat/CombatStateManager.h"
#include "state/skilling/TaskManager.h"
#include "ui/Widget.h"
#include "ui/look/ItemAppearance.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
constexpr int NoTarget = QuestEntryInfo::NoTarget;

// The caller picks the text by `key`, so normal and single-hit fights share this lookup. The
// monster's name is translated before it is inserted.
std::string DescribeFight(int monsterTaskId, std::string_view key)
{
    if (const auto *monster = TaskDatabase::FindTask(TaskType::Combat, monsterTaskId))
        return GetLocalizedValue(key, GetLocalizedValue(monster->Name));
    Log::Error("Failed to get task by id: " + std::to_string(monsterTaskId));
    return "";
}

std::string DescribeTask(const QuestEntryInfo &quest)
{
    if (const auto *task = QuestRules::FindTargetTask(quest))
        return GetLocalizedValue(quest.DescriptionLocKey, GetLocalizedValue(task->Name));
    Log::Error("Couldn't find task for quest " + EnumName(quest.QuestType));
    return "Missing description";
}

/// Returns true if quests for this skill ask the player to complete a certain task several times.
bool HasTasks(Skill skill)
{
    // Relies on the order of the `Skill` enum: a skill inserted between Crafting and Plundering
    // would count as having tasks without a change here.
    return (skill >= Skill::Crafting && skill <= Skill::Plundering) || skill == Skill::Brewing;
}
} // namespace

void QuestAppearance::ShowIcon(Widget &widget, const QuestEntryInfo &quest)
{
    const auto *item = ItemDatabase::FindItem(quest.IncrementCompletionsOnItemIdDrop);
    const auto *monster = QuestRules::FindTargetMonster(quest);
    widget.SetIconPalette("");
    // A quest with both an item and a monster to kill shows the monster. Without either, the
    // skill's icon comes next and that of the quest type last.
    if (item && quest.IncrementCompletionsOnEnemyKilledId == NoTarget)
        ItemAppearance::ShowIcon(widget, *item);
    else if (monster)
        widget.SetIcon("Combat/" + monster->Name);
    else if (quest.Skill != Skill::None)
        widget.SetIcon(SkillManager::GetIconName(quest.Skill));
    else
        widget.SetIcon("QuestIcons/" + EnumName(quest.QuestType));
}

std::string QuestAppearance::Describe(const QuestEntryInfo &quest, int requiredCompletions)
{
    const bool isSingle = requiredCompletions == 1;
    // The order matters: a monster to kill beats an item, an item beats a task, and the single-hit
    // monster is considered only after those. The required number merely selects the singular text
    // for fights.
    if (const int monster = quest.IncrementCompletionsOnEnemyKilledId; monster != NoTarget)
        return DescribeFight(monster, isSingle ? "quest_combat_kill_enemy_description_single"
                                               : quest.DescriptionLocKey);
    if (const int itemId = quest.IncrementCompletionsOnItemIdDrop; itemId != NoTarget) {
        const auto *item = ItemDatabase::FindItem(itemId);
        return item ? GetLocalizedValue(quest.DescriptionLocKey, item->GetLocalizedName(false)) : "";
    }
    if (HasTasks(quest.Skill))
        return DescribeTask(quest);
    if (const int monster = quest.IncrementCompletionsOnEnemyKilledInSingleHitId; monster != NoTarget)
        return DescribeFight(monster, "quest_combat_kill_enemy_single_hit_description");
    return GetLocalizedValue(quest.DescriptionLocKey);
}

std::string QuestAppearance::DescribeCompletions(const NetworkQuestEntry &entry)
{
    // Shows decimal places from 99 %, so that an unfinished quest is not rounded to 100 %.
    const float percentage = entry.GetProgress() * 100;
    // 98.6 is shown as 99, but 99.6 would round to 100 and so gets two decimal places. Exactly 100
    // takes the plain branch.
    const bool isClose = 99 <= percentage && percentage < 100;
    return GetLocalizedValue("completions_amount_and_percentage", std::to_string(entry.Completions),
                             std::to_string(entry.RequiredCompletions),
                             isClose ? NumberFormat::Grouped(percentage, 2)
                                     : std::to_string(NumericExtensions::RoundToInt(percentage)));
}

UITask *QuestAppearance::FindTile(const QuestEntryInfo &quest)
{
    const auto type = QuestRules::GetTargetTaskType(quest);
    // The type is empty for a quest without a target task, and then no tile is looked up.
    return type ? TaskPages::FindTile(*type, quest.IncrementCompletionsOnTaskIdCompleted) : nullptr;
}

bool QuestAppearance::IsTaskRunning(const QuestEntryInfo &quest)
{
    const auto &running = TaskManager::Instance().ActiveTask;
    return running && QuestRules::IsTarget(quest, running->TaskType, running->Task->TaskId);
}

bool QuestAppearance::ActivityContributesTo(const QuestEntryInfo &quest)
{
    if (IsTaskRunning(quest))
        return true;
    const auto *monster = CombatStateManager::Instance().ActiveTask();
    if (!monster)
        return false;
    const int wanted = quest.IncrementCompletionsOnItemIdDrop;
    // One match is enough. The `NoTarget` check keeps a quest without an item from searching the
    // loot for that placeholder id.
    return quest.IncrementCompletionsOnEnemyKilledId == monster->TaskId ||
           quest.IncrementCompletionsOnEnemyKilledInSingleHitId == monster->TaskId ||
           (wanted != NoTarget && std::ranges::count(monster->Loot, wanted, &EnemyLoot::ItemId) > 0);
}

bool QuestAppearance::LacksLevel(const QuestEntryInfo &quest)
{
    const auto *task = QuestRules::FindTargetTask(quest);
    // A quest without a target task gives false, since there is no task to unlock.
    return task && !task->IsUnlocked();
}
