#pragma once

#include "ui/popups/BaseHardPopup.h"

/// The servers refuse this build: the player can only update the game or quit.
class UpdateAvailablePopup : public BaseHardPopup
{
    SCREEN(UpdateAvailablePopup)
    WIDGET(update)

public:
    UpdateAvailablePopup();

    /// Whether the servers require a newer build. Throws when they cannot be asked.
    static Routine<bool> IsNeeded();
    /// Ends the session, and shows the popup in the main menu.
    static void Open();

    void Setup();
    void OnUpdateButtonPressed();
};
