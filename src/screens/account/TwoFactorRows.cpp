#include "screens/account/TwoFactorRows.h"

#include "engine/Scenes.h"
#include "screens/account/RequestTwoFactorAuthenticationCodePopup.h"
#include "screens/account/TwoFactorAuthenticationPopup.h"
#include "session/MessageRows.h"
#include "session/NetworkClient.h"
#include "ui/popups/Popups.h"

namespace
{
void ShowAuthenticationState(const SendAuthenticationStateMessage &message)
{
    Log::Info(std::string("Received authentication state message. Enabled: ") +
              (message.AuthenticationEnabled ? "True" : "False"));
    if (Scenes::ActiveScene() != "Game")
        return; // nobody asked
    Popups::HideLoading();
    auto &popup = Popups::Prepare<TwoFactorAuthenticationPopup>();
    message.AuthenticationEnabled ? popup.SetupWithAuthenticationEnabled()
                                  : popup.SetupWithoutAuthenticationEnabled();
}

/// In the lobby, before there is a player.
void AskForCode()
{
    Log::Info("Got RequestTwoFactorAuthenticationCodeFromClientMessage");
    NetworkClient::OnTwoFactorAuthenticationCodeRequested();
    Popups::Open<RequestTwoFactorAuthenticationCodePopup>();
}
} // namespace

void RegisterTwoFactorRows()
{
    MessageRows::Add<SendAuthenticationStateMessage>(ShowAuthenticationState);
    MessageRows::AddAnswer<RequestTwoFactorAuthenticationCodeFromClientMessage>(
        [](const auto &) { AskForCode(); });
}
