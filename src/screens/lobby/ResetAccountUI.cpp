/*
 * Asks the account service to send a recovery e-mail to the entered address. Submitting the field
 * clicks `send`, so both ways run the same check. A failed request only shows a message and leaves
 * the menu as it is, while a successful one can lead back to the main menu.
 */
#include "screens/lobby/ResetAccountUI.h"

#include "screens/lobby/LobbyManager.h"
#include "session/AuthenticationLogic.h"
#include "ui/popups/Popups.h"

ResetAccountUI::ResetAccountUI(LobbyManager &lobby) : LobbyMenu(lobby, LobbyView::RecoverPassword)
{
    WhileActive(email.OnSubmit, [this] { send.click(); });
    WhileActive(send.OnClick, [this] { OnResetPasswordButtonPressed(); });
    WhileActive(back.OnClick, [&lobby] { lobby.LoginUI.InitMenu(); });
}

void ResetAccountUI::OnResetPasswordButtonPressed()
{
    // An address of only spaces also counts as empty, because the trimmed text is checked.
    if (email.TrimmedText().empty())
        return Popups::ShowLocalized("enter_valid_email");
    AuthenticationLogic::SendAccountRecoveryEmail(
        email.TrimmedText(), [this] { OnSent(); },
        [](const std::string &) { Popups::ShowLocalized("failed_account_reset"); });
}

void ResetAccountUI::OnSent()
{
    Popups::ShowSuccess("successful_account_reset");
    if (IsActive()) // otherwise the player has opened another menu and may be signing in
        lobby.OpenLobbyMenuByType(LobbyView::MainMenu);
}
