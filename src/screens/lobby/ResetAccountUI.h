#pragma once

#include "screens/lobby/LobbyMenu.h"
#include "ui/widgets/TextField.h"

/// The form that asks for an e-mail with which to set a new password.
class ResetAccountUI : public LobbyMenu
{
    SCREEN(ResetAccountUI)
    CONTROL(TextField, email)
    WIDGET(send)
    WIDGET(back)

public:
    explicit ResetAccountUI(LobbyManager &lobby);

    void OnResetPasswordButtonPressed();

private:
    void OnSent();
};
