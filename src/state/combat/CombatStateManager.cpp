#include "state/combat/CombatStateManager.h"

#include "base/Enum.h"
#include "engine/Clock.h"
#include "session/Requests.h"
#include "state/combat/CombatTeamManager.h"

ENUM_MEMBERS(CombatState, NotInCombat, InLobbySolo, InLobbyGroup, InSoloCombat, InGroupCombat,
             OutOfCombatViewSolo, OutOfCombatViewGroup)

CombatState CombatStateManager::State() const
{
    using enum CombatState;
    if (stage == Stage::None)
        return NotInCombat;
    const bool inGroup = CombatTeamManager::Instance().Team() != nullptr;
    if (!IsInCombat())
        return inGroup ? InLobbyGroup : InLobbySolo;
    if (isPageVisible)
        return inGroup ? InGroupCombat : InSoloCombat;
    return inGroup ? OutOfCombatViewGroup : OutOfCombatViewSolo;
}

void CombatStateManager::UpdateState(Stage newStage, const JobTask *newMonster)
{
    stage = newStage;
    monster = newMonster;
    stageStartTime = Requests::GetAnsweredRequestTime().value_or(Clock::Now());
    OnStateChanged();
    if (IsInCombat())
        OnCombatTaskActivated(*monster);
}

void CombatStateManager::OnPageVisibilityChanged(bool isVisible)
{
    isPageVisible = isVisible;
    if (IsInCombat())
        OnStateChanged();
}
