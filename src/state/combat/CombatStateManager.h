#pragma once

#include "base/Event.h"
#include "state/SceneSingleton.h"

struct JobTask;

enum class CombatState {
    NotInCombat,
    InLobbySolo,
    InLobbyGroup,
    InSoloCombat,
    InGroupCombat,
    OutOfCombatViewSolo, ///< the fight goes on while the player looks at another page
    OutOfCombatViewGroup,
};

/// Whether the player stands in a lobby or fights, and whom. Fights and lobbies write it; whatever must not
/// happen beside them asks.
class CombatStateManager : public SceneSingleton<CombatStateManager>
{
public:
    /// After every write, also of the same state.
    static inline Event<> OnStateChanged;
    /// The server has announced a fight. The state is still the old one: whoever awaited the fight writes it.
    static inline Event<const JobTask &> OnCombatTaskActivated;

    CombatStateManager();

    /// Against `NotInCombat` for what may not happen in a lobby either.
    CombatState State() const { return state; }
    /// A fight runs, in view or not. A lobby is none.
    bool IsInCombat() const;
    /// The monster that is fought; null with none.
    const JobTask *ActiveTask() const { return activeTask; }

    /// `NotInCombat` forgets the monster.
    void UpdateState(CombatState newState);
    /// For a fight that is entered without the server's announcement. Raises nothing.
    void SetupTask(const JobTask &task) { activeTask = &task; }

private:
    void OnFightAnnounced(int taskId);
    void OnFightEnded();

    CombatState state = CombatState::NotInCombat;
    const JobTask *activeTask = nullptr;
};
