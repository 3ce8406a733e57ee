#include "screens/clan/ClanPopups.h"

#include "screens/clan/ApplyToClanPopup.h"
#include "screens/clan/ClanInvitationsPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterClanPopups(PopupManager &popups)
{
    popups.Register<ApplyToClanPopup>();
    popups.Register<ClanInvitationsPopup>();
}
