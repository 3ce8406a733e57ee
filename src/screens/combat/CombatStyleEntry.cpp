#include "screens/combat/CombatStyleEntry.h"

#include "base/EnumKey.h"
#include "data/PlayerFacts.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"

CombatStyleEntry::CombatStyleEntry(ViewModel *parent, CombatStyle style) : ViewModel(parent), Style(style)
{
}

void CombatStyleEntry::Refresh(bool selected)
{
    button.SetText(LocalizationManager::GetLocalizedValue(EnumKey(Style)));
    button.SetValue(selected);
    Q_EMIT trainedSkillsChanged();
}

std::vector<Skill> CombatStyleEntry::GetSkillsUsedForCombatStyle() const
{
    const auto weapon = PlayerFacts::Local().GetAttackStyle();
    if (weapon == AttackStyle::Magic || weapon == AttackStyle::Archery) {
        const auto skill = weapon == AttackStyle::Magic ? Skill::Magic : Skill::Archery;
        return Style == CombatStyle::Mixed ? std::vector{skill, Skill::Defence} : std::vector{skill};
    }
    switch (Style) {
    case CombatStyle::Accurate:
        return {Skill::Rigour};
    case CombatStyle::Aggressive:
        return {Skill::Strength};
    case CombatStyle::Defensive:
        return {Skill::Defence};
    default:
        return {Skill::Rigour, Skill::Strength, Skill::Defence};
    }
}

QStringList CombatStyleEntry::TrainedSkills() const
{
    QStringList icons;
    for (const auto skill : GetSkillsUsedForCombatStyle())
        icons << QString::fromStdString(SkillManager::GetIconName(skill));
    return icons;
}
