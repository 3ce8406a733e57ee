#include "screens/clan/ClanPopups.h"

#include "screens/clan/ApplyToClanPopup.h"
#include "screens/clan/ClanInvitationsPopup.h"
#include "screens/clan/GuildHousesPopup.h"
#include "screens/clan/HouseInfoPopup.h"
#include "screens/clan/QuestItemInteractionPopup.h"
#include "screens/clan/VaultItemInteractionPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterClanPopups(PopupManager &popups)
{
    popups.Register<ApplyToClanPopup>();
    popups.Register<ClanInvitationsPopup>();
    popups.Register<GuildHousesPopup>();
    popups.Register<HouseInfoPopup>();
    popups.Register<QuestItemInteractionPopup>();
    popups.Register<VaultItemInteractionPopup>();
}
