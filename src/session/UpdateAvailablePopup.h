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
    /// Ends the session and shows the popup in the main menu.
    static void EndSessionAndOpen();
    /// Ends the session and shows the popup if the servers require a newer version. Returns whether they do.
    /// Throws if the web API does not respond.
    static Routine<bool> EndSessionAndOpenIfNeeded();

    void Setup();
    void OnUpdateButtonPressed();
};
