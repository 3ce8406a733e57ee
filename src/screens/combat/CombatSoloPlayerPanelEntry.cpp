#include "screens/combat/CombatSoloPlayerPanelEntry.h"

#include "data/combat/CombatCalc.h"
#include "screens/combat/AttackBar.h"
#include "session/NetworkEvents.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"

CombatSoloPlayerPanelEntry::CombatSoloPlayerPanelEntry(ViewModel *parent) : CombatPlayerPanelEntry(parent)
{
    WhileActive(FightManager::OnPlayerAttack, [this] { DoAttackAnimation(); });
    WhileActive(FightManager::OnEnemyAttack,
                [this](const auto &hit) { damageSplat.ApplyDamage(hit.DamageInflicted); });
    WhileActive(NetworkEvents::OnItemSpecialEffectsActivated, [this] { PlayItemEffects(); });
    WhileActive(CombatProtectionLogic::OnProtectionChecked,
                [this](bool wasProtected) { ShowProtectionResult(wasProtected); });
    KeepFresh([this] { Refresh(); }, FightManager::OnBegin, CombatProtectionLogic::OnChanged,
              PlayerData::OnHealthChanged, PlayerSkills::OnLevelUp, PlayerEquipment::OnEquipItem,
              PlayerEquipment::OnUnequipItem, PlayerEquipment::OnAmmunitionAmountChanged,
              PlayerPotions::OnPotionEffectsModified);
    Every(AttackBarUpdateSeconds, [this] { MoveBar(); });
}

void CombatSoloPlayerPanelEntry::Refresh()
{
    const auto &player = PlayerData::Instance();
    const auto &fight = FightManager::Instance();
    name.SetText(player.Username);
    ShowHealth(player.CurrentHealth(), player.MaxHealth());
    for (auto &slot : equipment)
        slot.SetItemSprite(player.Equipment.TryGetItemInEquipmentSlot(slot.Slot()), true);
    attackInterval = CombatCalc::GetPlayerAttackIntervalMS() / 1000.0;
    protection.SetVisible(fight.Task() && fight.Task()->EnableProtections);
    SetupProtection(fight.Protection.GetSelectedProtection());
}

void CombatSoloPlayerPanelEntry::MoveBar()
{
    const auto &fight = FightManager::Instance();
    ShowAttack(fight.Timers.PlayerAttackTimer(*fight.Self()), attackInterval);
}
