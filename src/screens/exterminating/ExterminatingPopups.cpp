/*
 * Makes the Exterminating shop known to the popup manager, by its type.
 */
#include "screens/exterminating/ExterminatingPopups.h"

#include "screens/exterminating/ExterminatingPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterExterminatingPopups(PopupManager &popups)
{
    popups.Register<ExterminatingPopup>();
}
