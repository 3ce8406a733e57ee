#pragma once

#include "screens/menu/HeaderButton.h"

/// A button in the header that opens the registration. It is visible to guests.
class RegisterButton : public HeaderButton
{
public:
    explicit RegisterButton(ViewModel *parent);
};
