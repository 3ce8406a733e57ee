#include "screens/combat/CombatPage.h"

#include "screens/combat/MonsterTexts.h"
#include "state/combat/BossKeyManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/CombatTeamManager.h"
#include "state/combat/FightManager.h"
#include "ui/navigation/NavigationManager.h"

CombatPage::CombatPage(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(startFight.OnClick, [this] { OnFightButtonPressed(); });
    WhileActive(leaveLobby.OnClick, [this] { OnLeaveLobbyButtonPressed(); });
    WhileActive(group.OnCreated, [this] { CancelPreviousAndStart(DisableFightButtonBriefly()); });
    KeepFresh([this] { ShowMonster(); }, CombatStateManager::OnStateChanged,
              CombatTeamManager::OnTeamChanged);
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
    // The boss access belongs to the player who has used a key. If this player leaves the group, the new
    // leader must use another key.
    if (const auto *boss = FightManager::Instance().Task();
        boss && BossKeyManager::Instance().IsLocked(*boss))
        return BossKeyManager::ConfirmKeyUse(*boss);
    if (FightManager::Instance().SendCombatRequestToServer())
        CancelPreviousAndStart(DisableFightButtonBriefly());
}

/// Disables the fight button for two seconds after a click on it, and after the player has created a group,
/// to prevent accidental clicks.
Routine<> CombatPage::DisableFightButtonBriefly()
{
    startFight.SetInteractable(false);
    co_await Clock::Seconds(2);
    startFight.SetInteractable(true);
}

void CombatPage::OnLeaveLobbyButtonPressed()
{
    // Leaves the group or closes the lobby first, because a ready player cannot open other pages.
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
