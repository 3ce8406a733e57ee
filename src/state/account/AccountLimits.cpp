#include "state/account/AccountLimits.h"

#include "state/account/GuestModeManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

bool AccountLimits::RefuseIronmen()
{
    const bool kept = PlayerData::Instance().GameMode == GameMode::Ironman;
    if (kept)
        Popups::ShowError("cant_do_that_in_ironman");
    return kept;
}

bool AccountLimits::RefuseGuests(std::string_view reason)
{
    const bool kept = GuestModeManager::Instance().IsGuest();
    if (kept)
        Popups::Ask(
            reason,
            [] { PopupManager::Instance().SetupHardPopup(HardPopup::AccountVerificationPopup).Show(); },
            {.name = "register_account", .acceptText = Markup::Localized("register")});
    return kept;
}
