/*
 * Checks the player's current game mode or guest status on each call and shows a popup on refusal;
 * nothing is remembered between calls.
 */
#include "state/account/AccountLimits.h"

#include "state/account/GuestModeManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

bool AccountLimits::RejectIfIronman()
{
    const bool isRestricted = PlayerData::Instance().GameMode == GameMode::Ironman;
    if (isRestricted)
        Popups::ShowError("cant_do_that_in_ironman");
    return isRestricted;
}

bool AccountLimits::RejectIfGuest(std::string_view reason)
{
    // Decided before the question is shown: accepting it opens the registration, but the caller
    // still gets true.
    const bool isRestricted = GuestModeManager::Instance().IsGuest();
    if (isRestricted)
        Popups::Ask(
            reason,
            [] { PopupManager::Instance().SetupHardPopup(HardPopup::AccountVerificationPopup).Show(); },
            {.actionKey = "register_account", .acceptText = Markup::Localized("register")});
    return isRestricted;
}
