#include "ui/popups/LoadingPopup.h"

#include "engine/LocalizationManager.h"
#include "engine/Scenes.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"

namespace
{
constexpr double CloseAfterSecondsGameScene = 5;
constexpr double CloseAfterSecondsMainMenuScene = 15;
} // namespace

LoadingPopup::LoadingPopup()
{
    CanCloseWithEsc = CloseFromBackgroundClick = HidePopupOnTabChange = false;
    WhileActive(Clock::OnFrame, [this](double seconds) { OnFrame(seconds); });
}

void LoadingPopup::Initialize(std::string_view text, bool showBackground)
{
    this->text.SetMarkup(text);
    background.SetVisible(showBackground);
    cancel.SetVisible(false);
    autoCloseTimer = 0;
    logged = false;
    Show();
}

void LoadingPopup::OnFrame(double seconds)
{
    cancel.SetInteractable(!IsConnected());
    autoCloseTimer += seconds;
    if (autoCloseTimer < CloseAfterSecondsGameScene || !IsConnected())
        return;
    const auto &popups = PopupManager::Instance();
    if (Scenes::ActiveScene() == "Game") {
        Close();
        return OnResponseTimedOut();
    }
    if (popups.PopupIsActive(HardPopup::RequestTwoFactorAuthenticationCodePopup))
        LogOnce("Two factor authentication popup is active meaning that we're asking the user for something. "
                "Not disconnecting");
    else if (autoCloseTimer < CloseAfterSecondsMainMenuScene)
        return;
    else if (popups.PopupIsActive(HardPopup::ConfirmationPopup))
        LogOnce("Confirmation popup is active meaning that we're asking the user for something. "
                "Not disconnecting");
    else
        EndLogin();
}

void LoadingPopup::LogOnce(std::string_view text)
{
    if (!std::exchange(logged, true))
        Log::Info(text);
}

void LoadingPopup::EndLogin()
{
    Close();
    PopupManager::Instance().SetupHardPopup<GenericPopup>().SetupAndLocalize("login_timed_out_message");
    OnLoginTimedOut();
}
