/*
 * Makes the popups of the party screens known to the popup manager in one call. A further popup is
 * added to the list of template arguments.
 */
#include "screens/party/PartyPopups.h"

#include "screens/party/CombatGroupMemberPopup.h"
#include "screens/party/GroupApplicationsPopup.h"
#include "screens/party/GroupInvitationsPopup.h"
#include "screens/party/OpenLobbiesPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterPartyPopups(PopupManager &popups)
{
    popups
        .Register<CombatGroupMemberPopup, GroupApplicationsPopup, GroupInvitationsPopup, OpenLobbiesPopup>();
}
