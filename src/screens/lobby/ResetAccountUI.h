#pragma once

#include "screens/lobby/LobbyMenu.h"
#include "ui/widgets/TextField.h"

/// The form for a forgotten password. Requests an e-mail with which the player can set a new one.
class ResetAccountUI : public LobbyMenu
{
    VIEW_MODEL(ResetAccountUI)
    CONTROL(TextField, email)
    WIDGET(send)
    WIDGET(back)

public:
    explicit ResetAccountUI(LobbyManager &lobby);

    void OnResetPasswordButtonPressed();

private:
    void OnSent();
};
