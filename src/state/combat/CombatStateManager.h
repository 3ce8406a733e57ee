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

/// Where the player stands with a monster: the one value that fights and groups change, and that is asked by
/// whatever must not happen beside them.
///
/// What the server still fights for him after he has left is the `FightManager`'s: he may stand anywhere by
/// then.
class CombatStateManager : public SceneSingleton<CombatStateManager>
{
public:
    /// Once he has requested the fight, the server may run it without our knowing yet.
    enum class Stage { None, Lobby, Requested, Fighting };

    /// After every change, also to the same.
    static inline Event<> OnStateChanged;
    /// With the monster whom he fights from now on.
    static inline Event<const JobTask &> OnCombatTaskActivated;

    /// Against `NotInCombat` for what may not happen in a lobby either.
    CombatState State() const;
    /// A fight runs, in view or not. A lobby is none.
    bool IsInCombat() const { return stage == Stage::Fighting; }
    bool IsRequested() const { return stage == Stage::Requested; }
    /// Of the lobby or of the fight; null with neither.
    const JobTask *Monster() const { return monster; }
    /// The monster that is fought; null with none.
    const JobTask *ActiveTask() const { return IsInCombat() ? monster : nullptr; }
    bool IsInView() const { return inView; }
    /// When he wished to be there, by the frame clock.
    double Since() const { return since; }

    /// Without a monster, he stands nowhere.
    void UpdateState(Stage newStage, const JobTask *newMonster = nullptr);
    void SetInView(bool isInView);

private:
    Stage stage = Stage::None;
    const JobTask *monster = nullptr;
    bool inView = false;
    double since = 0;
};
