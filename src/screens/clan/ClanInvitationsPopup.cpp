/*
 * Keeps the rows in step with `ClanInvitations` while the popup is open.
 */
#include "screens/clan/ClanInvitationsPopup.h"

#include "state/clan/ClanInvitations.h"
#include "ui/FillKeepingRows.h"

ClanInvitationsPopup::ClanInvitationsPopup()
{
    KeepFresh([this] { Refresh(); }, ClanInvitations::OnChanged);
    // Kept out of `Refresh`, so that a popup opened without invitations can still show
    // `noInvitations`.
    WhileActive(ClanInvitations::OnChanged, [this] {
        if (ClanInvitations::Instance().ClanNames().empty())
            Hide();
    });
}

void ClanInvitationsPopup::Refresh()
{
    const auto &clanNames = ClanInvitations::Instance().ClanNames();
    FillKeepingRows(invitations, clanNames);
    noInvitations.SetVisible(clanNames.empty());
}
