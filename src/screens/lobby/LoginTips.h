#pragma once

#include "ui/ViewModel.h"

/// Shows a random gameplay tip while the player waits for the sign-in.
class LoginTips : public ViewModel
{
    VIEW_MODEL(LoginTips)
    WIDGET(tip)

public:
    LoginTips(ViewModel *parent, Event<> &onLoginBegun);

    void Activate();
    void Deactivate() { SetActive(false); }

private:
    Subscription logins;
};
