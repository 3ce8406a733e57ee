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
constexpr double SecondsForTheEcho = 5;
} // namespace

ModeSelectionMenu::ModeSelectionMenu(LobbyManager &lobby) : LobbyMenu(lobby, LobbyView::ModeSelection)
{
    transformsToAnimate.clear();
    WhileActive(defaultMode.OnClick, [this] { OnDefaultModeButtonPressed(); });
    WhileActive(ironmanMode.OnClick, [this] { OnIronmanModeButtonPressed(); });
    // He is signed in already. Without a session the lobby shows its first menu.
    WhileActive(back.OnClick, [] { NetworkClient::Disconnect("", true, false); });
    WhileActive(ServerErrors::OnReceived, [this] { echoAwaitedUntil = 0; });
}

void ModeSelectionMenu::OnShown()
{
    echoAwaitedUntil = 0;
    LobbyMenu::OnShown();
}

void ModeSelectionMenu::OnHidden()
{
    // Its answer would be for a session that has ended.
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
    StartNewest(SendChoice(mode));
}

Routine<> ModeSelectionMenu::SendChoice(GameMode mode)
{
    Popups::ShowLoading();
    // A second choice goes out only when the first was refused or got no answer: its echo ends this wait.
    while (Clock::Now() < echoAwaitedUntil)
        co_await Clock::Seconds(0.1);
    echoAwaitedUntil = Clock::Now() + SecondsForTheEcho;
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
    Popups::Ask(questionKey, [this, mode] { OnGameModeSelected(mode); }, {.name = "choose_mode"});
}
