#pragma once

#include <functional>

#include "ui/ViewModel.h"
#include "ui/text/Markup.h"

/// An invitation by another player, with the actions for the two buttons.
struct PartyInvitation {
    Markup::TrustedText Text{""};
    std::string Picture; ///< The name of an icon, or empty.
    std::function<void()> Accept;
    std::function<void()> Decline;
};

class GroupInvitationEntry : public ViewModel
{
    VIEW_MODEL(GroupInvitationEntry)
    WIDGET(text) ///< Text and picture of the invitation.
    WIDGET(accept)
    WIDGET(decline)

public:
    explicit GroupInvitationEntry(ViewModel *parent);

    void Setup(const PartyInvitation &invitation);
    bool IsFor(const PartyInvitation &other) const { return invitation.Text == other.Text; }

private:
    PartyInvitation invitation;
};
