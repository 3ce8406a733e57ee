#pragma once

#include "screens/menu/HeaderButton.h"

/// A header button with the number of raid invitations. Visible only if there are any. Also shows a toast for
/// each new invitation, even while the button is hidden.
class RaidInvitationUI : public HeaderButton
{
public:
    explicit RaidInvitationUI(ViewModel *parent);

private:
    Subscription invitations;
};
