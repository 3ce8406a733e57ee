#pragma once

#include "ui/ViewModel.h"

/// Shows a tip for playing while a sign-in is in progress.
class LoginTips : public ViewModel
{
    VIEW_MODEL(LoginTips)
    WIDGET(tip)

public:
    LoginTips(ViewModel *parent, Event<> &onLoginBegun);

    /// Shows a random tip.
    void Activate();
    void Deactivate() { SetActive(false); }

private:
    Subscription logins;
};
