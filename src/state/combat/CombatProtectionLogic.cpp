#include "state/combat/CombatProtectionLogic.h"

#include "data/combat/CombatCalc.h"
#include "data/skilling/JobTask.h"
#include "messages/CombatMessages.h"
#include "session/NetworkClient.h"
#include "state/combat/CombatTeamManager.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"

bool CombatProtectionLogic::IsAutomatic()
{
    return UpgradeManager::Instance().IsUnlocked(UpgradeType::upgrade_kronos_protection);
}

AttackType CombatProtectionLogic::CurrentEnemyAttackType() const
{
    return CombatCalc::GetAttackTypeFromAttackStyle(nextEnemyStyle);
}

void CombatProtectionLogic::SetupCombat(const JobTask &task)
{
    enemy = &task;
    protectionsOfOthers.clear();
    nextEnemyStyle = task.UsedAttackStyle;
    Protect(CurrentEnemyAttackType());
}

AttackType CombatProtectionLogic::ProtectionOf(const CombatTeamPlayer &member) const
{
    const auto found = protectionsOfOthers.find(&member);
    return found != protectionsOfOthers.end() ? found->second
           : enemy ? CombatCalc::GetAttackTypeFromAttackStyle(enemy->UsedAttackStyle)
                   : AttackType::None;
}

void CombatProtectionLogic::OnEnemyHitPlayer(const EnemyHitsPlayerMessage &hit, bool hitsLocalPlayer)
{
    if (!enemy || !enemy->EnableProtections)
        return;
    if (hitsLocalPlayer)
        OnProtectionChecked(protection == CurrentEnemyAttackType());
    OnAttackLanded(CurrentEnemyAttackType());
    nextEnemyStyle = AttackStyle(hit.NextAttackStyle);
    Protect(IsAutomatic() ? CurrentEnemyAttackType() : protection);
}

void CombatProtectionLogic::OnAttackTypeSelected(AttackType type)
{
    if (type == protection || CombatTeamManager::Instance().PlayerIsDead(PlayerData::Instance().Username))
        return;
    NetworkClient::SendData(SetAttackTypeDefenseMessage{.AttackType = type});
    Protect(type);
}

void CombatProtectionLogic::Protect(AttackType type)
{
    protection = type;
    OnChanged();
}
