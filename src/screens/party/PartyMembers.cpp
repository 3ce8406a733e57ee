/*
 * Shows a member's name and readiness in a row, and passes clicks on to the parent's `OnPressed`
 * with the text of the button.
 */
#include "screens/party/PartyMembers.h"

PartyMemberEntry::PartyMemberEntry(ViewModel *parent) : MemberRow(parent)
{
    // The cast is not checked at run time.
    WhileActive(button.OnClick,
                [this] { static_cast<PartyMembers &>(*ParentViewModel()).OnPressed(button.Text()); });
}

void PartyMemberEntry::Setup(const PartyMember &member)
{
    SetName(member.Username);
    SetMark(member.IsReady ? Mark::Ready : Mark::NotReady);
    button.SetInteractable(member.CanBePressed);
}
