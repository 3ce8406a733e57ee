#include "screens/party/GroupInvitationEntry.h"

GroupInvitationEntry::GroupInvitationEntry(ViewModel *parent) : ViewModel(parent)
{
    // Copies the function before calling it, because the call may remove or replace this entry.
    WhileActive(accept.OnClick, [this] { std::function(invitation.Accept)(); });
    WhileActive(decline.OnClick, [this] { std::function(invitation.Decline)(); });
}

void GroupInvitationEntry::Setup(const PartyInvitation &invitation)
{
    this->invitation = invitation;
    text.SetMarkup(invitation.Text);
    text.SetIcon(invitation.Picture);
}
