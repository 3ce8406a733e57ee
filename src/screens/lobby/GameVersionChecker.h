#pragma once

#include "data/loading/ConfigurationApiManager.h"

/// Compares the version of this build with the versions that the server reports. Offers or enforces an update
/// of old builds, and may switch unreleased builds to the staging servers.
class GameVersionChecker
{
public:
    /// True if the game has already checked whether to use the staging servers. It checks this only once per
    /// program run.
    static inline bool CheckedForStageRedirect = false;

    /// Starts the check. Destroying the object cancels it.
    void Start() { routines.Start(Check()); }

    /// Returns true if this build is not released yet and must use the staging servers.
    static Routine<bool> ShouldRedirectToStage(BuildVersionInfo buildInfoFromApi);

private:
    static Routine<> Check();
    static Routine<> RedirectOnce(BuildVersionInfo builds);
    static Routine<> OfferUpdate(double latest);

    Routines routines;
};
