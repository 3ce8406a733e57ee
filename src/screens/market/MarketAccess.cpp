/*
 * Refuses trading to guests and to players outside the default game mode, and tells them why. Each
 * refusal by `IsGranted` shows something to the player, so it suits the moment of an action, not a
 * repeated check.
 */
#include "screens/market/MarketAccess.h"

#include "state/account/GuestModeManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr double SecondsToRead = 15;

void AskToRegister()
{
    auto &popups = PopupManager::Instance();
    if (popups.GetPopup(HardPopup::AccountVerificationPopup))
        popups.SetupHardPopup(HardPopup::AccountVerificationPopup, true).Show();
    Popups::ShowLocalizedToast("game_title", "feature_requires_registration", {},
                               {.customAnimationTime = SecondsToRead});
}
} // namespace

bool MarketAccess::IsGranted()
{
    const bool isIronman = PlayerData::Instance().GameMode != GameMode::Default;
    const bool isGuest = GuestModeManager::Instance().IsGuest();
    // The game mode is checked first. A guest who also plays in another mode sees only the ironman
    // error, because registering would not grant access.
    if (isIronman)
        Popups::ShowError("cant_do_that_in_ironman");
    else if (isGuest)
        AskToRegister();
    return !isIronman && !isGuest;
}
