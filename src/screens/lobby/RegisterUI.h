#pragma once

#include "screens/lobby/LobbyMenu.h"
#include "ui/widgets/TabableInputFields.h"

/// The form that makes an account. It leads to the filled sign-in form.
class RegisterUI : public LobbyMenu
{
    SCREEN(RegisterUI)
    CONTROL(TextField, username)
    CONTROL(TextField, email)
    CONTROL(TextField, password)
    WIDGET(passwordHint) ///< stands there until he types
    CONTROL(TextField, confirmation)
    CONTROL(TabableInputFields, fields)
    WIDGET(create)
    WIDGET(back)

public:
    explicit RegisterUI(LobbyManager &lobby);

    void OnRegisterPressed();

private:
    /// Tells the player of the first mistake, if there is one.
    bool CheckFields();
    void OnRegisterSuccess(const std::string &email, const std::string &password);
};
