#pragma once

#include "screens/menu/HeaderButton.h"

struct GroupInvitation;

/// A bell with the number of pending group invitations. It is visible while there are any, and each new
/// invitation also shows a toast.
class GroupInvitationUI : public HeaderButton
{
public:
    explicit GroupInvitationUI(ViewModel *parent);

private:
    Subscription invitations;
};
