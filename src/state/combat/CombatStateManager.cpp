#include "state/combat/CombatStateManager.h"

#include "base/Enum.h"
#include "base/Log.h"
#include "data/skilling/TaskDatabase.h"
#include "messages/CombatMessages.h"
#include "session/NetworkEvents.h"

ENUM_MEMBERS(CombatState, NotInCombat, InLobbySolo, InLobbyGroup, InSoloCombat, InGroupCombat,
             OutOfCombatViewSolo, OutOfCombatViewGroup)

CombatStateManager::CombatStateManager()
{
    Follow(NetworkEvents::OnStartCombat, [this](const auto &message) { OnFightAnnounced(message.TaskId); });
    Follow(NetworkEvents::OnEndCombat, [this] { OnFightEnded(); });
}

bool CombatStateManager::IsInCombat() const
{
    using enum CombatState;
    return state == InSoloCombat || state == InGroupCombat || state == OutOfCombatViewSolo ||
           state == OutOfCombatViewGroup;
}

void CombatStateManager::UpdateState(CombatState newState)
{
    state = newState;
    if (state == CombatState::NotInCombat)
        activeTask = nullptr;
    OnStateChanged();
}

void CombatStateManager::OnFightAnnounced(int taskId)
{
    const auto *task = TaskDatabase::FindTask(TaskType::Combat, taskId);
    if (!task)
        return Log::Error("The server announced a fight against the unknown monster " +
                          std::to_string(taskId));
    activeTask = task;
    OnCombatTaskActivated(*task);
}

void CombatStateManager::OnFightEnded()
{
    Log::Info("CombatStateManager Combat ended");
    activeTask = nullptr;
}
