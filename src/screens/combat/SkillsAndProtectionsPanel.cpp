#include "screens/combat/SkillsAndProtectionsPanel.h"

#include "engine/LocalizationManager.h"
#include "screens/combat/AttackTypeAppearance.h"
#include "state/combat/FightManager.h"
#include "ui/motion/TweeningGlobals.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

SkillsAndProtectionsPanel::SkillsAndProtectionsPanel(ViewModel *parent) : ViewModel(parent)
{
    for (const auto skill :
         {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Archery, Skill::Magic, Skill::Health})
        skills.Add(skill);
    for (const auto type : {AttackType::Melee, AttackType::Archery, AttackType::Magic})
        WhileActive(protections.Add(type).button.OnClick, [this, type] { SelectProtection(type); });
    damageMitigated.SetAlpha(0);
    WhileActive(FightManager::OnBegin, [this] { ShowHeader(); });
    WhileActive(CombatProtectionLogic::OnProtectionChecked,
                [this](bool wasProtected) { CancelPreviousAndStart(ShowHitResult(wasProtected)); });
    WhileActive(CombatProtectionLogic::OnAttackLanded,
                [this] { attackAnimation.Start(TweeningGlobals::ScaleUpAndDown(nextAttack, 0.25, 1.25)); });
    KeepFresh([this] { Refresh(); }, CombatProtectionLogic::OnChanged);
}

void SkillsAndProtectionsPanel::ShowHeader()
{
    const auto *monster = FightManager::Instance().Task();
    const bool usesProtections = monster && monster->EnableProtections;
    skillsHeader.SetScale(1);
    protectionsHeader.SetScale(0);
    protectionsHeader.SetVisible(usesProtections);
    if (usesProtections)
        headerAnimation.Start(SwitchToProtections());
    else
        headerAnimation.Stop();
}

Routine<> SkillsAndProtectionsPanel::SwitchToProtections()
{
    skillsHeader.SetScale(0, 0.1);
    co_await Clock::Seconds(0.1);
    protectionsHeader.SetScale(1, 0.25);
}

void SkillsAndProtectionsPanel::SelectProtection(AttackType type)
{
    if (CombatProtectionLogic::IsAutomatic())
        Popups::ShowLocalized("kronos_upgrade_unlocked_button_interaction",
                              {Markup::Localized("upgrade_kronos_protection")});
    else
        FightManager::Instance().Protection.OnAttackTypeSelected(type);
}

void SkillsAndProtectionsPanel::Refresh()
{
    const auto &logic = FightManager::Instance().Protection;
    const auto next = logic.CurrentEnemyAttackType();
    nextAttack.SetIcon(AttackTypeAppearance::Icon(next));
    nextAttack.SetText(GetLocalizedValue(AttackTypeAppearance::NameKey(next)));
    for (auto &protection : protections)
        protection.Refresh(protection.AttackType == logic.GetSelectedProtection());
}

Routine<> SkillsAndProtectionsPanel::ShowHitResult(bool wasProtected)
{
    damageMitigated.SetText(
        GetLocalizedValue(wasProtected ? "damage_mitigated" : "full_damage_taken_protect_yourself"));
    damageMitigated.SetColor(wasProtected ? "success" : "danger");
    damageMitigated.SetAlpha(0);
    damageMitigated.SetAlpha(1, 0.25);
    co_await Clock::Seconds(1.25);
    damageMitigated.SetAlpha(0, 0.1);
}
