#include "screens/lobby/ModeSelectionMenu.h"

#include "session/MultiLogDetector.h"
#include "session/NetworkClient.h"
#include "session/ServerErrors.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr double ConfirmationTimeout = 5;
} // namespace

ModeSelectionMenu::ModeSelectionMenu(LobbyManager &lobby) : LobbyMenu(lobby, LobbyView::ModeSelection)
{
    animatedWidgets.clear();
    WhileActive(defaultMode.OnClick, [this] { OnDefaultModeButtonPressed(); });
    WhileActive(ironmanMode.OnClick, [this] { OnIronmanModeButtonPressed(); });
    // Disconnects to return to the sign-in form, because the player is already signed in.
    WhileActive(back.OnClick, [] { NetworkClient::Disconnect("", true, false); });
    WhileActive(ServerErrors::OnReceived, [this] { confirmationDeadline = 0; });
}

void ModeSelectionMenu::OnShown()
{
    confirmationDeadline = 0;
    LobbyMenu::OnShown();
}

void ModeSelectionMenu::OnHidden()
{
    // Closes the confirmation dialog, because its session has ended.
    PopupManager::Instance().ClosePopupIfActive(HardPopup::ConfirmationPopup);
}

void ModeSelectionMenu::OnDefaultModeButtonPressed()
{
    Start(WarnAndConfirmDefault());
}

void ModeSelectionMenu::OnIronmanModeButtonPressed()
{
    Confirm(GameMode::Ironman, "ironman_mode_confirmation_text");
}

void ModeSelectionMenu::OnGameModeSelected(GameMode mode)
{
    CancelPreviousAndStart(SendChoice(mode));
}

Routine<> ModeSelectionMenu::SendChoice(GameMode mode)
{
    // Waits up to five seconds for the response to an earlier choice. If the server accepts that choice, this
    // menu closes and the new choice is not sent.
    while (Clock::Now() < confirmationDeadline)
        co_await Clock::Seconds(0.1);
    confirmationDeadline = Clock::Now() + ConfirmationTimeout;
    NetworkClient::SendData(SelectGameModeMessage{.GameMode = mode});
}

Routine<> ModeSelectionMenu::WarnAndConfirmDefault()
{
    if (MultiLogDetector::GetSavedEmailsCount() >= MultiLogDetector::MaxLoginsPerDay) {
        Popups::ShowLocalized("account_limit_reached_warning");
        co_await Popups::UntilMessageIsClosed();
    }
    Confirm(GameMode::Default, "default_mode_confirmation_text");
}

void ModeSelectionMenu::Confirm(GameMode mode, std::string_view questionKey)
{
    Popups::Ask(questionKey, [this, mode] { OnGameModeSelected(mode); }, {.actionKey = "choose_mode"});
}
