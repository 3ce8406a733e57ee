/*
 * Registers the popups of the clan screens with the popup manager. Other code then opens them by
 * type, as `BulletinBoardOpener` does with `ClanBulletinPopup`, so a new clan popup needs a line
 * here.
 */
#include "screens/clan/ClanPopups.h"

#include "screens/clan/ApplyToClanPopup.h"
#include "screens/clan/ClanBulletinPopup.h"
#include "screens/clan/ClanDeletionPopup.h"
#include "screens/clan/ClanInvitationsPopup.h"
#include "screens/clan/ClanRecruitmentResultPopup.h"
#include "screens/clan/ClanSearchPopup.h"
#include "screens/clan/GuildHousesPopup.h"
#include "screens/clan/GuildLogsPopup.h"
#include "screens/clan/GuildMemberPopup.h"
#include "screens/clan/HouseInfoPopup.h"
#include "screens/clan/QuestItemInteractionPopup.h"
#include "screens/clan/VaultItemInteractionPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterClanPopups(PopupManager &popups)
{
    popups.Register<ApplyToClanPopup>();
    popups.Register<ClanBulletinPopup>();
    // This popup subscribes to the server's response in its constructor, so it can't open itself
    // before an instance exists.
    popups.Register<ClanDeletionPopup>();
    popups.Register<ClanInvitationsPopup>();
    popups.Register<ClanRecruitmentResultPopup>();
    popups.Register<ClanSearchPopup>();
    popups.Register<GuildHousesPopup>();
    popups.Register<GuildLogsPopup>();
    popups.Register<GuildMemberPopup>();
    popups.Register<HouseInfoPopup>();
    popups.Register<QuestItemInteractionPopup>();
    popups.Register<VaultItemInteractionPopup>();
}
