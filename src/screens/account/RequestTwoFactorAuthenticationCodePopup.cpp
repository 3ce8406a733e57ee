#include "screens/account/RequestTwoFactorAuthenticationCodePopup.h"

#include "screens/account/ForServer.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

RequestTwoFactorAuthenticationCodePopup::RequestTwoFactorAuthenticationCodePopup()
{
    CloseFromBackgroundClick = false;
    WhileActive(code.OnSubmit, [this] { send.click(); });
    WhileActive(send.OnClick, [this] { OnSendCodeButtonPressed(); });
    WhileActive(NetworkClient::OnDisconnectedFromServer, [this] { Close(); });
    requests.Subscribe(NetworkClient::OnTwoFactorAuthenticationCodeRequested,
                       [] { Popups::Open<RequestTwoFactorAuthenticationCodePopup>(); });
}

void RequestTwoFactorAuthenticationCodePopup::OnSendCodeButtonPressed()
{
    if (const auto text = code.TrimmedText(); text.empty() || !SendCode(text))
        return;
    code.SetText(""); // the player enters a new code if this one is wrong
    CancelPreviousAndStart(HideLoadingAfterTimeout());
}

/// Hides the loading popup after 15 seconds without a response. It has no timeout of its own while the player
/// has to enter a code.
Routine<> RequestTwoFactorAuthenticationCodePopup::HideLoadingAfterTimeout()
{
    co_await Clock::Seconds(15);
    if (!PopupManager::Instance().PopupIsActive(HardPopup::LoadingPopup))
        co_return;
    Popups::HideLoading();
    Popups::ShowError("operation_couldnt_be_completed");
}

void RequestTwoFactorAuthenticationCodePopup::Dismiss()
{
    NetworkClient::Disconnect({}, true, true);
}
