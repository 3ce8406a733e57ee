#pragma once

#include "screens/clan/ClanInvitationEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Lists the player's clan invitations. Closes when the last one was accepted or declined.
class ClanInvitationsPopup : public BaseHardPopup
{
    VIEW_MODEL(ClanInvitationsPopup)
    ROWS(ClanInvitationEntry, invitations)
    WIDGET(noInvitations)

public:
    ClanInvitationsPopup();

private:
    void Refresh();
};
