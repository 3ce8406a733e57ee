#pragma once

#include "ui/Screen.h"

/// Something to read while a sign-in is under way.
class LoginTips : public Screen
{
    SCREEN(LoginTips)
    WIDGET(tip)

public:
    LoginTips(Screen *parent, Event<> &onLoginBegun);

    /// Shows one of the tips, by chance.
    void Activate();
    void Deactivate() { SetActive(false); }

private:
    Subscription logins;
};
