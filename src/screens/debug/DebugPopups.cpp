/*
 * Makes the developer tools popup known to the given manager.
 */
#include "screens/debug/DebugPopups.h"

#include "screens/debug/DebugToolsPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterDebugPopups(PopupManager &popups)
{
    popups.Register<DebugToolsPopup>();
}
