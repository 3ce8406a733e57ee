#include "screens/combat/group/CombatGroupPlayerPanelEntry.h"

#include "base/Log.h"
#include "data/combat/CombatCalc.h"
#include "screens/combat/AttackBar.h"
#include "screens/combat/group/EmojiManager.h"
#include "screens/combat/group/EmojiSelectionPopup.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"

CombatGroupPlayerPanelEntry::CombatGroupPlayerPanelEntry(ViewModel *parent) : CombatPlayerPanelEntry(parent)
{
    WhileActive(emoji.OnClick, [this] { Popups::Open<EmojiSelectionPopup>(body.Bounds()); });
    WhileActive(FightManager::OnPlayerAttack, [this](const PlayerHitsEnemyMessage &hit) {
        if (IsMember(hit.PlayerId))
            DoAttackAnimation();
    });
    WhileActive(FightManager::OnEnemyAttack, [this](const EnemyHitsPlayerMessage &hit) {
        if (IsMember(hit.PlayerId))
            damageSplat.ApplyDamage(hit.DamageInflicted);
    });
    WhileActive(FightManager::OnItemEffect, [this](const auto &fighter) {
        if (fighter == member)
            PlayItemEffects();
    });
    WhileActive(FightManager::OnEmoji, [this](const auto &fighter, EmojiType type) {
        if (fighter == member)
            EmojiManager::Instance().PlayEffect(type, body.Bounds());
    });
    WhileActive(CombatProtectionLogic::OnAttackLanded, [this](AttackType type) {
        if (!member || member->CurrentHealth <= 0)
            return;
        const auto used = FightManager::Instance().Protection.ProtectionOf(*member);
        const bool wasProtected = used == type;
        Log::Info("Player " + member->Username + " used the " + (wasProtected ? "correct" : "wrong") +
                  " protection: " + EnumName(used));
        ShowProtectionResult(wasProtected);
    });
    KeepFresh([this] { Refresh(); }, FightManager::OnFighterChanged, PlayerEquipment::OnEquipItem,
              PlayerEquipment::OnUnequipItem, PlayerEquipment::OnAmmunitionAmountChanged,
              PlayerPotions::OnPotionEffectsModified);
    Every(AttackBarUpdateSeconds, [this] { MoveBar(); });
}

void CombatGroupPlayerPanelEntry::Setup(const FightManager::Fighter &member)
{
    this->member = member;
    Refresh();
}

void CombatGroupPlayerPanelEntry::Refresh()
{
    const auto &fight = FightManager::Instance();
    if (!member || !fight.Task())
        return;
    name.SetText(member->Username);
    ShowHealth(member->CurrentHealth, member->MaxHealth);
    const bool isDead = member->CurrentHealth <= 0;
    dead.SetVisible(isDead);
    protection.SetVisible(!isDead && fight.Task()->EnableProtections);
    SetupProtection(fight.Protection.ProtectionOf(*member));
    emoji.SetVisible(member == fight.Self());
    if (member == fight.Self())
        return ShowSelf();
    RemotePlayerEquipmentSlot::ShowAll(equipment, member->EquippedItems);
    attackInterval = member->AttackIntervalMS / 1000.0;
}

/// Shows the player's equipment from local data, which is newer than the group's data from the server.
void CombatGroupPlayerPanelEntry::ShowSelf()
{
    const auto &ownEquipment = PlayerData::Instance().Equipment;
    for (auto &slot : equipment)
        slot.SetItemSprite(ownEquipment.TryGetItemInEquipmentSlot(slot.Slot()), true);
    attackInterval = CombatCalc::GetPlayerAttackIntervalMS() / 1000.0;
}

void CombatGroupPlayerPanelEntry::MoveBar()
{
    const bool attacks = member && member->CurrentHealth > 0;
    ShowAttack(attacks ? FightManager::Instance().Timers.PlayerAttackTimer(*member) : std::nullopt,
               attackInterval);
}
