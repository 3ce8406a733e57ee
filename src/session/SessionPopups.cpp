#include "session/SessionPopups.h"

#include "session/UpdateAvailablePopup.h"
#include "ui/popups/PopupManager.h"

void RegisterSessionPopups(PopupManager &popups)
{
    popups.Register<UpdateAvailablePopup>();
}
