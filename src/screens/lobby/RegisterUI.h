#pragma once

#include "screens/lobby/LobbyMenu.h"
#include "ui/widgets/TabableInputFields.h"

/// The form for creating an account. After the account is created, opens the sign-in form with its email
/// address and password filled in.
class RegisterUI : public LobbyMenu
{
    VIEW_MODEL(RegisterUI)
    CONTROL(TextField, username)
    CONTROL(TextField, email)
    CONTROL(TextField, password)
    WIDGET(passwordHint) ///< the placeholder of the password field
    CONTROL(TextField, confirmation)
    CONTROL(TabableInputFields, fields)
    WIDGET(create)
    WIDGET(back)

public:
    explicit RegisterUI(LobbyManager &lobby);

    void OnRegisterPressed();

private:
    /// Returns false, after showing the first error, if a field is not valid.
    bool CheckFields();
    void OnRegisterSuccess(const std::string &email, const std::string &password);
};
