/*
 * Turns an objective's key and type into a localized name or an icon path. Combat objectives are
 * first reduced to their category, so the name and the icon depend on that category and not on the
 * full key.
 */
#include "screens/clanevents/cup/ObjectiveAppearance.h"

#include "base/Utf8.h"
#include "engine/LocalizationManager.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
bool IsCombat(ObjectiveType type)
{
    return type == ObjectiveType::CombatKills || type == ObjectiveType::CombatSpeed;
}
} // namespace

std::string ObjectiveAppearance::NameOf(const std::string &objective, ObjectiveType type)
{
    // The total is tested before the type, because its key names neither a skill nor a combat
    // category.
    if (objective == ClanCup::TotalPoints)
        return GetLocalizedValue("total_points");
    return GetLocalizedValue(IsCombat(type) ? ClanCup::GetCategoryNameFromCombatObjective(objective)
                                            : Utf8::Lowercase(objective));
}

std::string ObjectiveAppearance::IconOf(const std::string &objective, ObjectiveType type)
{
    // Outside combat, a Skilling objective "Mining" gives "SkillTaskIcons/Mining", while the total
    // and other types fall back to "SkillTaskIcons/Leaderboards".
    if (!IsCombat(type))
        return "SkillTaskIcons/" + (type == ObjectiveType::Skilling && objective != ClanCup::TotalPoints
                                        ? objective
                                        : std::string("Leaderboards"));
    const auto category = ClanCup::GetCategoryNameFromCombatObjective(objective);
    return (ClanCup::IsRaid(category) ? "SkillTaskIcons/" : "Combat/") + category;
}
