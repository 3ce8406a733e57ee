#include "state/account/GuestModeManager.h"

#include "session/AccountService.h"
#include "session/NetworkClient.h"
#include "session/RememberedLogin.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

void GuestModeManager::UpdateGuestStatus(bool isGuest, bool raiseEvent)
{
    guest = isGuest;
    if (raiseEvent && !isGuest)
        OnAccountVerified();
}

void GuestModeManager::AddCredentials(std::string email, std::string password)
{
    Popups::ShowLoading();
    // The loading popup may give up before the service does, and a second request would only be refused.
    if (!std::exchange(verifying, true))
        routines.Start(Verify(std::move(email), std::move(password)));
}

Routine<> GuestModeManager::Verify(std::string email, std::string password)
{
    std::optional<std::string> refusal;
    bool isVerified = true;
    try {
        co_await AccountService::AddCredentials(NetworkClient::SessionTicket, email,
                                                PlayerData::Instance().Username, password);
    } catch (const AccountServiceError &error) {
        refusal = error.what();
        // An earlier request has done it, whose answer was lost.
        isVerified = error.Code == AccountServiceError::AlreadyVerified;
    }
    verifying = false;
    if (!NetworkClient::IsConnected())
        co_return; // this login has ended, and its scene is about to
    Popups::HideLoading();
    if (isVerified) {
        UpdateGuestStatus(false, true);
        if (!refusal) // else he may have mistyped his e-mail the first time, and only his device lets him in
            NetworkClient::SendData(VerifyAccountMessage());
    }
    if (refusal) {
        Popups::ShowMessage(Markup::Escape(*refusal), {.Kind = MessageKind::Refusal});
        co_return;
    }
    // This device alone does not open the account any more. So the next sign-in shows him how it is done.
    RememberedLogin::Store(email, RememberedLogin::IsEnabled() ? password : "");
    Popups::ShowSuccess("registration_finished");
}
