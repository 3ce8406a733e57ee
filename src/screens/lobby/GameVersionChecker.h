#pragma once

#include "data/loading/ConfigurationApiManager.h"

/// Compares this build with those that the servers know. An old one is offered or forced to update; one
/// that is not yet released may be sent to the stage servers.
class GameVersionChecker
{
public:
    /// The servers are asked about that once in a run of the game.
    static inline bool CheckedForStageRedirect = false;

    /// The check ends with the checker.
    void Start() { routines.Start(Check()); }

    static Routine<bool> ShouldRedirectToStage(BuildVersionInfo buildInfoFromApi);

private:
    static Routine<> Check();
    static Routine<> RedirectOnce(BuildVersionInfo builds);
    static Routine<> OfferUpdate(double latest);

    Routines routines;
};
