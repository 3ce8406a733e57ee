#pragma once

#include "screens/clan/ClanInvitationEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Lists the clans that have invited the player, to accept one or to decline. It closes when none is left.
class ClanInvitationsPopup : public BaseHardPopup
{
    SCREEN(ClanInvitationsPopup)
    ROWS(ClanInvitationEntry, invitations)
    WIDGET(noInvitations)

public:
    ClanInvitationsPopup();

private:
    void Refresh();
};
