#pragma once

#include "screens/menu/HeaderButton.h"

/// Stands in the header while the player is a guest, and leads him to a full account.
class RegisterButton : public HeaderButton
{
public:
    explicit RegisterButton(Screen *parent);
};
