/*
 * Brings the game into the state in which each account popup is pictured. A body ends as soon as
 * its popup is showing; it differs from the others in the player and the connection that the popup
 * needs.
 */
#include "screens/account/AccountVerificationPopup.h"
#include "screens/account/DataDeletionRequestPopup.h"
#include "screens/account/EULAPopup.h"
#include "screens/account/RequestTwoFactorAuthenticationCodePopup.h"
#include "screens/account/TwoFactorAuthenticationPopup.h"
#include "tests/stories/Screenshot.h"

SCREENSHOT(Story, AccountVerificationPopup)
{
    auto &guest = AddPlayer("Guest123456789");
    guest.IsVerified = false;
    Play(guest);
    Popups::Open<AccountVerificationPopup>();
}

SCREENSHOT(Story, EULAPopup)
{
    Popups::Open<EULAPopup>();
}

SCREENSHOT(Story, DataDeletionRequestPopup)
{
    Play(AddPlayer("Ann"));
    Popups::Open<DataDeletionRequestPopup>();
}

SCREENSHOT(Story, TwoFactorAuthenticationPopup)
{
    Play(AddPlayer("Ann"));
    // The popup is prepared rather than opened, as it first has to learn the authentication state.
    Popups::Prepare<TwoFactorAuthenticationPopup>().SetupWithoutKnowingAuthenticationState();
    ASSERT_TRUE(StepUntil([&] { return Popup<TwoFactorAuthenticationPopup>().IsVisible(); }));
}

SCREENSHOT(Story, RequestTwoFactorAuthenticationCodePopup)
{
    auto &player = AddPlayer("Ann");
    player.Phone = "+358 40 1234567";
    // Connects with a ticket issued by the server, without the sign-in form. The registered phone
    // then makes the server request a code.
    NetworkClient::CanConnect = true;
    NetworkClient::SetupClient(BackendLoginResult{.SessionTicket = server->Players.IssueTicket(player)});
    ASSERT_TRUE(StepUntil([&] { return Popup<RequestTwoFactorAuthenticationCodePopup>().IsVisible(); }));
}
