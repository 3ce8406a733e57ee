/*
 * Registers the popups for clan bosses, the combat loot event, the clan cup and minigames with the
 * popup manager. The popup classes are included only here, so a caller of the function does not
 * depend on their headers.
 */
#include "screens/clanevents/ClanEventPopups.h"

#include "screens/clanevents/bosses/ClanBossDefeatedPopup.h"
#include "screens/clanevents/bosses/ClanBossModifiersPopup.h"
#include "screens/clanevents/cup/ClanCupInfoPopup.h"
#include "screens/clanevents/cup/ClanCupPopup.h"
#include "screens/clanevents/events/ClanCombatLootEventFinishedPopup.h"
#include "screens/clanevents/events/MinigameEndedPopup.h"
#include "screens/clanevents/events/MinigameInvitationPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterClanEventPopups(PopupManager &popups)
{
    popups.Register<ClanBossDefeatedPopup, ClanBossModifiersPopup>();
    popups.Register<ClanCombatLootEventFinishedPopup, ClanCupInfoPopup, ClanCupPopup, MinigameEndedPopup,
                    MinigameInvitationPopup>();
}
