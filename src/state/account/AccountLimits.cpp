#include "state/account/AccountLimits.h"

#include "state/account/GuestModeManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

bool AccountLimits::KeepIronmenFromThis()
{
    const bool kept = PlayerData::Instance().GameMode == GameMode::Ironman;
    if (kept)
        Popups::Refuse("cant_do_that_in_ironman");
    return kept;
}

bool AccountLimits::KeepGuestsFromThis()
{
    const bool kept = GuestModeManager::Instance().IsGuest();
    if (kept)
        Popups::Refuse("feature_requires_registration");
    return kept;
}
