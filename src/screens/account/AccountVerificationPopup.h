#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TabableInputFields.h"

struct DisplayNameChangeMessage;

/// Lets a guest register ("verify") the account: with a name, an e-mail address and a password.
class AccountVerificationPopup : public BaseHardPopup
{
    VIEW_MODEL(AccountVerificationPopup)
    CONTROL(TextField, displayName)
    WIDGET(updateName)
    CONTROL(TextField, email)
    CONTROL(TextField, emailAgain)
    CONTROL(TextField, password)
    CONTROL(TextField, passwordAgain)
    CONTROL(TabableInputFields, fields)
    WIDGET(verify)

public:
    AccountVerificationPopup();

    void OnVerifyButtonPressed();
    void OnUpdateNameButtonPressed();

protected:
    void OnShown() override;
    void OnHidden() override;

private:
    void Register(const std::string &name, const std::string &email, const std::string &password);
    void OnDisplayNameConfirmationReceived(const DisplayNameChangeMessage &answer);

    /// Registers the account after the server has changed the guest's name.
    std::function<void()> registerWithNewName;
};
