#include "screens/clanevents/ClanEventPopups.h"

#include "screens/clanevents/cup/ClanCupInfoPopup.h"
#include "screens/clanevents/cup/ClanCupPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterClanEventPopups(PopupManager &popups)
{
    popups.Register<ClanCupInfoPopup, ClanCupPopup>();
}
