#pragma once

#include "screens/lobby/LobbyMenu.h"
#include "session/BackendLoginResult.h"
#include "ui/widgets/TextField.h"

/// Asks a guest for a name and makes his account. Nothing opens it so far: the account service names guests
/// itself, and has no call to rename one.
class NameRegistrationMenu : public LobbyMenu
{
    SCREEN(NameRegistrationMenu)
    CONTROL(TextField, username)
    WIDGET(proceed)

public:
    /// Of the account that this menu has made.
    std::string GuestId;
    std::optional<BackendLoginResult> LoginResult;

    explicit NameRegistrationMenu(LobbyManager &lobby);

    void OnContinueButtonPressed();

private:
    void OnGuestCreated(const BackendLoginResult &result, const std::string &guestId);
    void OnLoginFailure(const std::string &message);
};
