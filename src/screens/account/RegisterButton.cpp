/*
 * Shows the registration button in the header for as long as the player is a guest.
 */
#include "screens/account/RegisterButton.h"

#include "screens/account/AccountVerificationPopup.h"
#include "state/account/GuestModeManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"

RegisterButton::RegisterButton(ViewModel *parent)
    : HeaderButton(parent, "quill-ink", "register", [] { Popups::Open<AccountVerificationPopup>(); })
{
    // Guest status can change at login and after registration, so both events update the button.
    KeepFresh([this] { button.SetVisible(GuestModeManager::Instance().IsGuest()); },
              PlayerData::OnLoginDataInitialized, GuestModeManager::OnAccountVerified);
}
