#include "screens/leaderboards/FieldAppearance.h"

#include "data/pets/PetDatabase.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "ui/Widget.h"
#include "ui/look/ItemAppearance.h"
#include "ui/text/TimeText.h"

namespace
{
/// Returns the pet of a skill on the pet leaderboard, otherwise `nullptr`.
const Item *PetFor(const LeaderboardField &field, LeaderboardEntityType type)
{
    const bool isPetSkill = type == LeaderboardEntityType::Pet && field.Skill != Skill::None;
    return isPetSkill ? PetDatabase::GetBasePetItemForSkill(field.Skill) : nullptr;
}

std::string IconOf(const LeaderboardField &field, LeaderboardEntityType type)
{
    if (field.Skill != Skill::None)
        return SkillManager::GetIconName(field.Skill);
    if (!field.IsLevel)
        return "boss kills";
    return type == LeaderboardEntityType::Clan ? "clan" : "leaderboards";
}
} // namespace

void FieldAppearance::ShowIcon(Widget &widget, const LeaderboardField &field, LeaderboardEntityType type)
{
    if (const auto *pet = PetFor(field, type))
        return ItemAppearance::ShowIcon(widget, *pet);
    widget.SetIcon(IconOf(field, type));
    widget.SetMaterial("");
}

std::string FieldAppearance::NameOf(const LeaderboardField &field, LeaderboardEntityType type)
{
    const auto *pet = PetFor(field, type);
    return LocalizationManager::GetLocalizedValue(pet ? pet->Name : field.NameKey);
}

std::string FieldAppearance::CapDate(std::int64_t ticks)
{
    const bool isDate = ticks > 0 && ticks <= DateTime::MaxTicks;
    return isDate ? " (" + TimeText::Day(DateTime(ticks)) + ")" : "";
}
