#pragma once

#include "data/loading/ConfigurationApiManager.h"

/// Compares the version of this build with the versions that the server reports. Offers or enforces an update
/// of old builds, and may switch unreleased builds to the stage servers.
class GameVersionChecker
{
public:
    /// Limits the check for the stage servers to once per program run.
    static inline bool CheckedForStageRedirect = false;

    /// Starts the check. Destroying the object cancels it.
    void Start() { routines.Start(Check()); }

    static Routine<bool> ShouldRedirectToStage(BuildVersionInfo buildInfoFromApi);

private:
    static Routine<> Check();
    static Routine<> RedirectOnce(BuildVersionInfo builds);
    static Routine<> OfferUpdate(double latest);

    Routines routines;
};
