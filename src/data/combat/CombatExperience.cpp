#include "data/combat/CombatExperience.h"

#include "base/Log.h"
#include "base/NumericExtensions.h"
#include "data/combat/PlayerCombatCalc.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/TaskDatabase.h"

namespace
{
constexpr int FirstRoastedMeatId = 114, LastRoastedMeatId = 117;

struct TrainedSkills {
    std::vector<Skill> Skills;
    float Divisor = 1;
};

TrainedSkills FindTrainedMeleeSkills(CombatStyle style)
{
    switch (style) {
    case CombatStyle::Mixed:
        return {{Skill::Rigour, Skill::Strength, Skill::Defence}, 3};
    case CombatStyle::Accurate:
        return {{Skill::Rigour}};
    case CombatStyle::Aggressive:
        return {{Skill::Strength}};
    case CombatStyle::Defensive:
        return {{Skill::Defence}};
    }
    Log::Error("Error resolving skill for combat style: " + std::to_string(int(style)));
    return {};
}

TrainedSkills FindTrainedSkills(AttackStyle attackStyle, CombatStyle style)
{
    if (attackStyle != AttackStyle::Magic && attackStyle != AttackStyle::Archery)
        return FindTrainedMeleeSkills(style);
    const auto skill = attackStyle == AttackStyle::Magic ? Skill::Magic : Skill::Archery;
    return style == CombatStyle::Accurate ? TrainedSkills{{skill}}
                                          : TrainedSkills{{skill, Skill::Defence}, 2};
}

float GetExperience(int damage, int experience, float expMultiplier)
{
    return float(std::int64_t(damage) * experience) * expMultiplier;
}

float GetCombatExperience(int damage, float expMultiplier)
{
    return GetExperience(damage, SettingsDatabase::SharedSettings().CombatExpPerHit, expMultiplier);
}

float GetHealthExperience(int damage, float expMultiplier)
{
    return GetExperience(damage, SettingsDatabase::SharedSettings().HealthExpPerHit, expMultiplier);
}
} // namespace

CombatExperience CombatExperience::OfHit(int damage, AttackStyle attackStyle, float expMultiplier,
                                         const PlayerFacts &player)
{
    const float boost =
        player.HasActiveAdBoost() ? float(SettingsDatabase::SharedSettings().DailyAdsExperienceBoostPct) : 0;
    const float combat =
        NumericExtensions::MultiplyByPercentage(GetCombatExperience(damage, expMultiplier), boost);
    const float health =
        NumericExtensions::MultiplyByPercentage(GetHealthExperience(damage, expMultiplier), boost);

    CombatExperience experience{.Gains = {{Skill::Health, health}}, .Total = health + combat};
    const auto [skills, divisor] =
        FindTrainedSkills(attackStyle, player.GetConfirmedCombatStyleFor(attackStyle));
    for (const auto skill : skills)
        experience.Gains.push_back({skill, combat / divisor});
    return experience;
}

bool CombatExperience::IsRoastedMeat(int itemId)
{
    return itemId >= FirstRoastedMeatId && itemId <= LastRoastedMeatId;
}

std::optional<ExperienceGain> CombatExperience::OfLoot(int itemId, const PlayerFacts &player)
{
    if (!IsRoastedMeat(itemId))
        return std::nullopt;
    const auto *recipe = TaskDatabase::GetTaskByReward(TaskType::Cooking, itemId);
    if (!recipe || !recipe->IsUnlocked(player))
        return std::nullopt;
    return ExperienceGain{Skill::Cooking, recipe->ApplyModifiersToExperience(true, player)};
}

float PlayerCombatCalc::GetBaseExperienceForCombatHit(int damage, float expMultiplier,
                                                      const PlayerFacts &player)
{
    const auto style = player.GetAttackStyle();
    const auto [skills, divisor] = FindTrainedSkills(style, player.GetCombatStyleFor(style));
    return skills.empty() ? 0 : GetCombatExperience(damage, expMultiplier) / divisor;
}

float PlayerCombatCalc::GetFullBaseExperienceForCombatHit(int damage, float expMultiplier)
{
    return GetCombatExperience(damage, expMultiplier) + GetHealthExperience(damage, expMultiplier);
}
