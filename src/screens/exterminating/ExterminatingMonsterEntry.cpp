/*
 * Shows one monster that an expert can assign, and leads from there to the monster's lobby or
 * loot. `Setup` stores the assignment and fills the icon and the chance, while `ShowTexts` writes
 * the name and level from the stored assignment. Both clicks look the monster up by name, so an
 * unknown name ends in a log entry.
 */
#include "screens/exterminating/ExterminatingMonsterEntry.h"

#include "base/NumberFormat.h"
#include "engine/LocalizationManager.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/combat/MonsterTexts.h"
#include "screens/skilling/TaskPages.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
/// Logs an error and returns `nullptr` if the monster does not exist.
const JobTask *FindMonster(const std::string &name)
{
    const auto *monster = ExterminatingDatabase::FindMonster(name);
    if (!monster)
        Log::Error("Task " + name + " not found in TaskManager");
    return monster;
}
} // namespace

// The handlers read `assignment` when they run, so `Setup` must come before the entry becomes
// active.
ExterminatingMonsterEntry::ExterminatingMonsterEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] { GoToMonster(assignment->MonsterName); });
    WhileActive(loot.OnClick, [this] { OnClickLootButton(); });
    KeepFresh([this] { ShowTexts(); });
}

void ExterminatingMonsterEntry::Setup(const ExterminatingAssignment &assignment,
                                      const ExterminatingExpert &expert)
{
    this->assignment = &assignment;
    // The chance belongs to the pair of monster and expert, not to the monster alone.
    const auto chance = ExterminatingDatabase::GetMonsterAssignmentChance(assignment.MonsterName, expert.Id);
    button.SetIcon("Combat/" + assignment.MonsterName);
    weight.SetText(GetLocalizedValue("percentage", NumberFormat::Grouped(double(chance), 1)));
    // A requirement of 1 is hidden, and 2 or more is shown.
    levelRequirement.SetVisible(assignment.LevelRequirement > 1);
}

void ExterminatingMonsterEntry::ShowTexts()
{
    button.SetText(GetLocalizedValue(assignment->MonsterName));
    levelRequirement.SetText(
        GetLocalizedValue("level_colon_short", std::to_string(assignment->LevelRequirement)));
}

void ExterminatingMonsterEntry::GoToMonster(const std::string &name)
{
    const auto *monster = FindMonster(name);
    // When `ShowErrorIfNotAssigned` returns true, the player has already been told the reason.
    if (!monster || MonsterTexts::ShowErrorIfNotAssigned(*monster))
        return;
    // The cast gives `nullptr` for a page of another type, and the click then does nothing.
    if (auto *page = dynamic_cast<CombatContentPage *>(TaskPages::Find(TaskType::Combat)))
        page->GoToMonster(name);
}

void ExterminatingMonsterEntry::OnClickLootButton() const
{
    if (const auto *monster = FindMonster(assignment->MonsterName))
        MonsterTexts::ShowLoot(*monster);
}
