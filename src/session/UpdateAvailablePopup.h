#pragma once

#include <compare>

#include "ui/popups/BaseHardPopup.h"

/// Shown if the servers no longer accept this version of the game. The player can only update or quit.
class UpdateAvailablePopup : public BaseHardPopup
{
    VIEW_MODEL(UpdateAvailablePopup)
    WIDGET(update)

public:
    UpdateAvailablePopup();

    /// Returns `less` if this version of the game is too old for the servers. Throws if the web API does not
    /// respond.
    static Routine<std::partial_ordering> CompareVersions();
    /// Returns whether the servers require a newer version. Throws if the web API does not respond.
    static Routine<bool> IsNeeded();
    /// Ends the session and shows the popup in the main menu.
    static void EndSessionAndOpen();

    void Setup();
    void OnUpdateButtonPressed();
};
