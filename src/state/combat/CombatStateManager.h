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
    OutOfCombatViewSolo, ///< The fight continues while the player looks at another page.
    OutOfCombatViewGroup,
};

/// Whether the player is in a monster's lobby, waits for a fight to begin, or fights. Other activities check
/// this before they start.
///
/// After the player leaves a fight, the server may continue it for a moment. `FightManager` handles that; the
/// state here is already the new one.
class CombatStateManager : public SceneSingleton<CombatStateManager>
{
public:
    /// `Requested`: the fight was requested, and the server may have started it without the client knowing
    /// yet.
    enum class Stage { None, Lobby, Requested, Fighting };

    /// Raised after every update, even if the state is the same as before.
    static inline Event<> OnStateChanged;
    /// Raised when a fight begins, with its monster.
    static inline Event<const JobTask &> OnCombatTaskActivated;

    /// Compare with `NotInCombat` to exclude lobbies as well as fights.
    CombatState State() const;
    /// True while a fight is running, whether the player looks at it or not. False in a lobby.
    bool IsInCombat() const { return stage == Stage::Fighting; }
    bool IsRequested() const { return stage == Stage::Requested; }
    /// The monster of the lobby or the fight, or `nullptr`.
    const JobTask *Monster() const { return monster; }
    /// The monster of the running fight, or `nullptr`.
    const JobTask *ActiveTask() const { return IsInCombat() ? monster : nullptr; }
    bool IsInView() const { return inView; }
    /// When the current stage began, in seconds of the frame clock. If it began with a request, the time when
    /// that was sent.
    double Since() const { return since; }

    /// `newMonster` is required for every stage except `None`.
    void UpdateState(Stage newStage, const JobTask *newMonster = nullptr);
    void SetInView(bool isInView);

private:
    Stage stage = Stage::None;
    const JobTask *monster = nullptr;
    bool inView = false;
    double since = 0;
};
