#pragma once

#include "screens/lobby/LobbyMenu.h"
#include "session/BackendLoginResult.h"
#include "ui/widgets/TextField.h"

/// Lets a guest choose a name and creates the account. Currently unused, because the account service assigns
/// the names of guests and cannot change them.
class NameRegistrationMenu : public LobbyMenu
{
    VIEW_MODEL(NameRegistrationMenu)
    CONTROL(TextField, username)
    WIDGET(proceed)

public:
    /// The id of the guest account that was created here.
    std::string GuestId;
    std::optional<BackendLoginResult> LoginResult;

    explicit NameRegistrationMenu(LobbyManager &lobby);

    void OnContinueButtonPressed();

private:
    void OnGuestCreated(const BackendLoginResult &result, const std::string &guestId);
    void OnLoginFailure(const std::string &message);
};
