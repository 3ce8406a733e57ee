/*
 * Fills its list from the game data when shown, and keeps the points text current as the player's
 * Exterminating state changes.
 */
#pragma once

#include "screens/exterminating/ExterminatingShopUnlockEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// The shop where the player spends Exterminating points.
class ExterminatingPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(ExterminatingPopup)
    WIDGET(points)
    ROWS(ExterminatingShopUnlockEntry, unlocks)

public:
    ExterminatingPopup();

    // An empty list makes the next `OnShown` build new entries.
    void ResetState() override { unlocks.Clear(); }

protected:
    void OnShown() override { SetupShopUnlocks(); }

private:
    void SetupShopUnlocks();
    void SetupPointsText();
};
