#include "screens/combat/CombatPlayerPanelEntry.h"

#include "engine/LocalizationManager.h"
#include "screens/combat/AttackTypeAppearance.h"
#include "ui/motion/TweeningGlobals.h"

namespace
{
using enum EquipmentSlot;
constexpr EquipmentSlot ShownSlots[] = {Head,      Amulet, Earrings, Cape,       Pet,
                                        RightHand, Body,   LeftHand, Ammunition, Gloves,
                                        Bracelet,  Legs,   Belt,     Boots,      Jewellery};
} // namespace

CombatPlayerPanelEntry::CombatPlayerPanelEntry(ViewModel *parent) : ViewModel(parent)
{
    for (const auto slot : ShownSlots)
        equipment.Add(slot);
    dead.SetVisible(false);
    lifesteal.SetIcon("lifesteal");
    lifesteal.SetAlpha(0);
}

void CombatPlayerPanelEntry::DoAttackAnimation()
{
    attackBar.SetValue(0);
    lunge.Start(Lunge());
}

Routine<> CombatPlayerPanelEntry::Lunge()
{
    return TweeningGlobals::MoveThereAndBack(body, 0.1, {16, 0});
}

void CombatPlayerPanelEntry::SetupProtection(AttackType type)
{
    if (type != AttackType::None)
        protection.SetIcon(AttackTypeAppearance::Icon(type));
}

void CombatPlayerPanelEntry::ShowProtectionResult(bool wasProtected)
{
    protection.SetColor("");
    protectionAnimation.Start(wasProtected ? TweeningGlobals::ScaleUpAndDown(protection, 0.1, 1.25)
                                           : FlashProtection());
}

Routine<> CombatPlayerPanelEntry::FlashProtection()
{
    protection.SetColor("danger");
    co_await Clock::Seconds(0.55);
    protection.SetColor("");
}

void CombatPlayerPanelEntry::PlayItemEffects()
{
    itemEffect.Start(ShowLifesteal());
}

Routine<> CombatPlayerPanelEntry::ShowLifesteal()
{
    lifesteal.SetAlpha(1);
    lifesteal.SetScale(0.5);
    lifesteal.SetScale(1.4, 0.3);
    co_await Clock::Seconds(0.5);
    lifesteal.SetAlpha(0, 0.5);
}

void CombatPlayerPanelEntry::ShowHealth(int current, int maximum)
{
    healthBar.SetValue(double(current) / std::max(1, maximum), 0.5);
    healthBar.SetText(LocalizationManager::GetLocalizedValue("health_min_max", std::to_string(current),
                                                             std::to_string(maximum)));
}

void CombatPlayerPanelEntry::ShowAttack(std::optional<double> secondsSinceAttack, double interval)
{
    attackBar.SetValue(secondsSinceAttack && interval > 0 ? std::min(1.0, *secondsSinceAttack / interval)
                                                          : 0);
}
