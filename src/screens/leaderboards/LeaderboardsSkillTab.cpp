/*
 * Labels a tab with the name and icon of a category and remembers that category for its owner.
 */
#include "screens/leaderboards/LeaderboardsSkillTab.h"

#include "base/Enum.h"
#include "data/pets/PetDatabase.h"
#include "screens/leaderboards/LeaderboardCategoryAppearance.h"

void LeaderboardsSkillTab::Setup(const LeaderboardField &field, LeaderboardEntityType type)
{
    // Keeps only the address, so the field must live longer than the tab.
    this->field = &field;
    name.SetKeyRuntime(field.NameKey);
    name.UpdateLocalization();
    LeaderboardCategoryAppearance::ShowIcon(button, field, type);
    // Only writes to the log; the tab is already set up.
    if (type == LeaderboardEntityType::Pet && field.Skill != Skill::None &&
        !PetDatabase::GetBasePetItemForSkill(field.Skill))
        Log::Error("No pet item found for skill " + EnumName(field.Skill) + ".");
}
