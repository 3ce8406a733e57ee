/*
 * Registers the loadout editor and the task configuration as popups of the given manager.
 */
#include "screens/loadouts/LoadoutPopups.h"

#include "screens/loadouts/LoadoutsPopup.h"
#include "screens/loadouts/LoadoutsTaskConfigurationPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterLoadoutPopups(PopupManager &popups)
{
    popups.Register<LoadoutsPopup>();
    popups.Register<LoadoutsTaskConfigurationPopup>();
}
