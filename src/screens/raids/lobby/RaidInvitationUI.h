#pragma once

#include "screens/menu/HeaderButton.h"

/// The bell that counts the player's invitations to raids and leads to them. It is there while he has any,
/// and tells of each new one, wherever he is.
class RaidInvitationUI : public HeaderButton
{
public:
    explicit RaidInvitationUI(Screen *parent);

private:
    Subscription invitations;
};
