#pragma once

#include "ui/Screen.h"

/// Shows a tip for playing while a sign-in is in progress.
class LoginTips : public Screen
{
    SCREEN(LoginTips)
    WIDGET(tip)

public:
    LoginTips(Screen *parent, Event<> &onLoginBegun);

    /// Shows a random tip.
    void Activate();
    void Deactivate() { SetActive(false); }

private:
    Subscription logins;
};
