/*
 * Checks the entered name, then requests an anonymous sign-in behind a loading popup. The menu is
 * inactive while the request runs. A failure shows a message and activates the menu again, while a
 * new guest account is stored in `GuestId` and `LoginResult`.
 */
#include "screens/lobby/NameRegistrationMenu.h"

#include "base/ProfanityFilter.h"
#include "engine/LocalizationManager.h"
#include "session/AuthenticationLogic.h"
#include "session/NetworkClient.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

NameRegistrationMenu::NameRegistrationMenu(LobbyManager &lobby)
    : LobbyMenu(lobby, LobbyView::NameRegistration)
{
    WhileActive(username.OnSubmit, [this] { proceed.click(); });
    WhileActive(proceed.OnClick, [this] { OnContinueButtonPressed(); });
}

void NameRegistrationMenu::OnContinueButtonPressed()
{
    if (username.Text().empty())
        return Popups::ShowLocalized("enter_username");
    if (ProfanityFilter::ContainsProfanity(username.Text()))
        return Popups::ShowError("username_failed_bwf_check");
    // Deactivates only after both checks have passed, because they return early and the player
    // must still be able to correct the name.
    Deactivate();
    Popups::Prepare<LoadingPopup>().Initialize(GetLocalizedValue("logging_in"), false);
    // The first callback does nothing, because `OnGuestCreated` receives the sign-in result
    // together with the guest id.
    AuthenticationLogic::LoginAnonymous([](const BackendLoginResult &) {},
                                        std::bind_front(&NameRegistrationMenu::OnLoginFailure, this),
                                        std::bind_front(&NameRegistrationMenu::OnGuestCreated, this));
}

void NameRegistrationMenu::OnGuestCreated(const BackendLoginResult &result, const std::string &guestId)
{
    GuestId = guestId;
    LoginResult = result;
    Log::Info("A guest account was created");
}

void NameRegistrationMenu::OnLoginFailure(const std::string &message)
{
    // Undoes the two steps that `OnContinueButtonPressed` took before the request: the loading
    // popup and the deactivation.
    Popups::HideLoading();
    Popups::ShowLocalized("login_error", {message});
    Activate();
    NetworkClient::CanConnect = false;
}
