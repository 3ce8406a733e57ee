/*
 * Makes the settings popup known to the popup manager.
 */
#include "screens/settings/SettingsPopups.h"

#include "screens/settings/SettingsPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterSettingsPopups(PopupManager &popups)
{
    popups.Register<SettingsPopup>();
}
