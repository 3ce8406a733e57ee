#pragma once

#include "ui/popups/BaseHardPopup.h"

/// Shown if the servers no longer accept this version of the game. The player can only update or quit.
class UpdateAvailablePopup : public BaseHardPopup
{
    SCREEN(UpdateAvailablePopup)
    WIDGET(update)

public:
    UpdateAvailablePopup();

    /// Returns whether the servers require a newer version. Throws if the web API does not respond.
    static Routine<bool> IsNeeded();
    /// Ends the session and shows the popup in the main menu.
    static void Open();

    void Setup();
    void OnUpdateButtonPressed();
};
