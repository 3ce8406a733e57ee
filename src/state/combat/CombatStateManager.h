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
    OutOfCombatViewSolo, ///< The solo fight continues, but the player looks at another page.
    OutOfCombatViewGroup,
};

/// Whether the player is in a monster's lobby, has requested a fight, or fights.
///
/// If the player leaves a fight, the state changes immediately. The server may continue the fight for a
/// moment; `FightManager` handles its messages.
class CombatStateManager : public SceneSingleton<CombatStateManager>
{
public:
    /// In the stage `Requested`, the client has requested a fight and the server has not confirmed it yet.
    enum class Stage { None, Lobby, Requested, Fighting };

    /// Raised after every call that sets the state, even if the state is the same as before.
    static inline Event<> OnStateChanged;
    /// Raised when a fight begins. Passes the monster.
    static inline Event<const JobTask &> OnCombatTaskActivated;

    /// The state of the player's lobby or fight. `NotInCombat` if there is neither.
    CombatState State() const;
    /// True during a fight, also if the player looks at another page. False in a lobby.
    bool IsInCombat() const { return stage == Stage::Fighting; }
    bool IsRequested() const { return stage == Stage::Requested; }
    /// The monster of the current lobby or fight, or `nullptr`.
    const JobTask *Monster() const { return monster; }
    /// The monster of the current fight. `nullptr` in a lobby and outside of fights.
    const JobTask *ActiveTask() const { return IsInCombat() ? monster : nullptr; }
    bool IsPageVisible() const { return isPageVisible; }
    /// When the current stage began, in seconds of the frame clock. For a stage that began with a request,
    /// the time when the request was sent.
    double StageStartTime() const { return stageStartTime; }

    /// `newMonster` is required for all stages except `None`.
    void UpdateState(Stage newStage, const JobTask *newMonster = nullptr);
    /// Called by `FightManager` when the fight's page becomes visible or hidden.
    void OnPageVisibilityChanged(bool isVisible);

private:
    Stage stage = Stage::None;
    const JobTask *monster = nullptr;
    bool isPageVisible = false;
    double stageStartTime = 0;
};
