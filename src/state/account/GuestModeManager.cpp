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
    // Ignores a second request while the first one is still running. The loading popup can close before the
    // account service responds.
    if (!std::exchange(isRegistering, true))
        routines.Start(Register(std::move(email), std::move(password)));
}

Routine<> GuestModeManager::Register(std::string email, std::string password)
{
    std::optional<std::string> errorText;
    bool isVerified = true;
    try {
        co_await AccountService::AddCredentials(NetworkClient::SessionTicket, email,
                                                PlayerData::Instance().Username, password);
    } catch (const AccountServiceError &error) {
        errorText = error.what();
        // The account was already verified by an earlier request whose response was lost.
        isVerified = error.Code == AccountServiceError::AlreadyVerified;
    }
    isRegistering = false;
    if (!NetworkClient::IsConnected())
        co_return; // The player was disconnected, and the game scene is about to close.
    Popups::HideLoading();
    if (isVerified) {
        UpdateGuestStatus(false, true);
        if (!errorText)
            NetworkClient::SendData(VerifyAccountMessage());
    }
    if (errorText) {
        Popups::ShowMessage(Markup::Escape(*errorText), {.Kind = MessageKind::Refusal});
        co_return;
    }
    if (RememberedLogin::IsEnabled())
        RememberedLogin::Store(email, password);
    Popups::ShowSuccess("registration_finished");
}
