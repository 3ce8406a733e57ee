#include "state/combat/CombatProtectionLogic.h"

#include "data/combat/CombatCalc.h"
#include "data/skilling/JobTask.h"
#include "messages/CombatMessages.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"

bool CombatProtectionLogic::IsAutomatic()
{
    return UpgradeManager::Instance().IsUnlocked(UpgradeType::upgrade_kronos_protection);
}

AttackType CombatProtectionLogic::CurrentEnemyAttackType() const
{
    return CombatCalc::GetAttackTypeFromAttackStyle(nextStyle);
}

void CombatProtectionLogic::SetupCombat(const JobTask &task)
{
    enemy = &task;
    nextStyle = task.UsedAttackStyle;
    Protect(CurrentEnemyAttackType());
}

void CombatProtectionLogic::OnEnemyHitPlayer(const EnemyHitsPlayerMessage &hit)
{
    if (!enemy || !enemy->EnableProtections)
        return;
    if (PlayerData::Instance().CurrentHealth() > 0)
        OnHitJudged(protection == CurrentEnemyAttackType());
    nextStyle = AttackStyle(hit.NextAttackStyle);
    Protect(IsAutomatic() ? CurrentEnemyAttackType() : protection);
}

void CombatProtectionLogic::OnAttackTypeSelected(AttackType type)
{
    if (type == chosen)
        return;
    chosen = type;
    NetworkClient::SendData(SetAttackTypeDefenseMessage{.AttackType = type});
    Protect(type);
}

void CombatProtectionLogic::Protect(AttackType type)
{
    protection = type;
    OnChanged();
}
