#include "screens/leaderboards/LeaderboardCategoryAppearance.h"

#include "data/pets/PetDatabase.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "ui/Widget.h"
#include "ui/look/ItemAppearance.h"
#include "ui/text/TimeText.h"

namespace
{
/// Returns the pet of a skill on the pet leaderboard, otherwise `nullptr`.
const Item *PetFor(const LeaderboardField &category, LeaderboardEntityType type)
{
    const bool isPetSkill = type == LeaderboardEntityType::Pet && category.Skill != Skill::None;
    return isPetSkill ? PetDatabase::GetBasePetItemForSkill(category.Skill) : nullptr;
}

std::string IconOf(const LeaderboardField &category, LeaderboardEntityType type)
{
    if (category.Skill != Skill::None)
        return SkillManager::GetIconName(category.Skill);
    if (!category.IsLevel)
        return "boss kills";
    return type == LeaderboardEntityType::Clan ? "clan" : "leaderboards";
}
} // namespace

void LeaderboardCategoryAppearance::ShowIcon(Widget &widget, const LeaderboardField &category,
                                             LeaderboardEntityType type)
{
    if (const auto *pet = PetFor(category, type))
        return ItemAppearance::ShowIcon(widget, *pet);
    widget.SetIcon(IconOf(category, type));
    widget.SetIconPalette("");
}

std::string LeaderboardCategoryAppearance::NameOf(const LeaderboardField &category,
                                                  LeaderboardEntityType type)
{
    const auto *pet = PetFor(category, type);
    return LocalizationManager::GetLocalizedValue(pet ? pet->Name : category.NameKey);
}

std::string LeaderboardCategoryAppearance::CapDate(std::int64_t ticks)
{
    const bool isDate = ticks > 0 && ticks <= DateTime::MaxTicks;
    return isDate ? " (" + TimeText::Day(DateTime(ticks)) + ")" : "";
}
