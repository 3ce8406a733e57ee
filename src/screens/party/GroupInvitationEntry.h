#pragma once

#include <functional>

#include "ui/Screen.h"
#include "ui/text/Markup.h"

/// Another player's invitation, and what the answers to it do.
struct PartyInvitation {
    Markup::Own Text{""};
    std::string Picture; ///< an icon; may be empty
    std::function<void()> Accept;
    std::function<void()> Decline;
};

class GroupInvitationEntry : public Screen
{
    SCREEN(GroupInvitationEntry)
    WIDGET(text) ///< with the picture
    WIDGET(accept)
    WIDGET(decline)

public:
    explicit GroupInvitationEntry(Screen *parent);

    void Setup(const PartyInvitation &invitation);
    bool IsFor(const PartyInvitation &other) const { return invitation.Text == other.Text; }

private:
    PartyInvitation invitation;
};
