#include "screens/combat/CombatPage.h"

#include "base/NumberFormat.h"
#include "screens/combat/MonsterTexts.h"
#include "state/combat/BossKeyManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/CombatTeamManager.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemLook.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/text/Markup.h"

using NumberFormat::Grouped;

CombatPage::CombatPage(Screen *parent) : Screen(parent)
{
    WhileActive(startFight.OnClick, [this] { OnFightButtonPressed(); });
    WhileActive(leaveLobby.OnClick, [this] { OnLeaveLobbyButtonPressed(); });
    WhileActive(group.OnCreated, [this] { StartNewest(RestFightButton()); });
    KeepFresh([this] { ShowWeapon(); }, PlayerEquipment::OnEquipItem, PlayerEquipment::OnUnequipItem,
              PlayerEquipment::OnAmmunitionAmountChanged);
    KeepFresh([this] { ShowMonster(); }, CombatStateManager::OnStateChanged,
              CombatTeamManager::OnTeamChanged);
}

/// Nobody should find out in the fight that his hands or his quiver are empty.
void CombatPage::ShowWeapon()
{
    const auto &gear = PlayerData::Instance().Equipment;
    const auto *held = gear.TryGetItemInEquipmentSlot(EquipmentSlot::RightHand);
    const auto *arrows =
        gear.GetAmmunitionAmount() > 0 ? gear.TryGetItemInEquipmentSlot(EquipmentSlot::Ammunition) : nullptr;
    const bool shoots = held && gear.GetAttackStyle() == AttackStyle::Archery;
    if (held)
        ItemLook::ShowIcon(weapon, *held);
    else
        weapon.SetIcon("equip");
    weapon.SetMarkup(!held     ? Markup::Localized("unarmed")
                     : !shoots ? Markup::Own(Markup::Value(*held).Text)
                     : arrows  ? Markup::Localized("weapon_with_arrows",
                                                   {*held, Grouped(gear.GetAmmunitionAmount()), *arrows})
                               : Markup::Localized("weapon_without_arrows", {*held}));
    weapon.SetColor(!held || (shoots && !arrows) ? "danger" : "");
}

void CombatPage::ShowMonster()
{
    const auto *monster = FightManager::Instance().Task();
    if (!monster)
        return;
    const auto &group = CombatTeamManager::Instance();
    startFight.SetVisible(!group.Team() || (group.LocalPlayerIsTeamLeader() && group.TeamIsReadyForCombat()));
    enemy.Setup(*monster, monster->AttackStyleWeakness);
    enemyInfo.Setup(enemy.icon, monster);
    if (monster->TaskId == MonsterTexts::KronosTaskId)
        enemy.OverrideNpcWeakness(BossKeyManager::Instance().KronosAttackStyleWeakness);
    if (group.Team())
        enemy.OverrideNpcWeakness(group.NpcAttackStyleWeakness());
}

void CombatPage::OnFightButtonPressed()
{
    // The key of a leader who has gone went with him, and nobody has asked the next one for his.
    if (const auto *boss = FightManager::Instance().Task();
        boss && BossKeyManager::Instance().IsLocked(*boss))
        return BossKeyManager::ConfirmKeyUse(*boss);
    if (FightManager::Instance().SendCombatRequestToServer())
        StartNewest(RestFightButton());
}

/// Not for longer: the server may have refused the fight, or not heard. A leader who has just made his group
/// would lose it with a hasty press.
Routine<> CombatPage::RestFightButton()
{
    startFight.SetInteractable(false);
    co_await Clock::Seconds(2);
    startFight.SetInteractable(true);
}

void CombatPage::OnLeaveLobbyButtonPressed()
{
    // First: whoever is marked as ready could not change the page.
    if (CombatTeamManager::Instance().Team())
        FightManager::Instance().EndCombat(true);
    else
        FightManager::Instance().ClearCombatLogic();
    GoBack();
}

void CombatPage::GoBack()
{
    NavigationManager::Instance().SelectTab(std::exchange(previousTab, Content::Combat));
}
