/*
 * Fills the rows from a reader supplied by the caller and reads it again on each refresh, so the
 * popup depends on no stored copy of the invitations.
 */
#include "screens/party/GroupInvitationsPopup.h"

#include "screens/menu/HeaderButton.h"
#include "session/NetworkEvents.h"
#include "ui/FillKeepingRows.h"

GroupInvitationsPopup::GroupInvitationsPopup()
{
    KeepFresh([this] { Refresh(); });
    WhileActive(NetworkEvents::OnJoinedExistingGroup, [this] { Hide(); });
}

void GroupInvitationsPopup::Setup(Reader readInvitations, Event<> &changes)
{
    this->readInvitations = std::move(readInvitations);
    this->changes = changes.Subscribe([this] {
        // Ignores changes while the popup is closed, because the next `Setup` reads the
        // invitations anew.
        if (IsOpen())
            Refresh();
    });
    Refresh();
    Show();
}

void GroupInvitationsPopup::ShowCount(HeaderButton &bell, size_t count)
{
    // With 3 invitations the text and the badge both show 3.
    bell.button.SetMarkup(count == 0 ? Markup::Localized("you_have_no_invitations")
                                     : Markup::Localized("active_group_invitations", {count}));
    bell.button.SetVisible(count > 0);
    bell.SetBadge(int(count));
}

void GroupInvitationsPopup::Refresh()
{
    const auto all = readInvitations();
    FillKeepingRows(invitations, all);
    if (all.empty())
        Hide();
}
