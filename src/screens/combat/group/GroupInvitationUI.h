#pragma once

#include "screens/menu/HeaderButton.h"

struct GroupInvitation;

/// The bell that counts the player's invitations and leads to them. It is there while he has any, and tells
/// of each new one, wherever he is.
class GroupInvitationUI : public HeaderButton
{
public:
    explicit GroupInvitationUI(Screen *parent);

private:
    Subscription invitations;
};
