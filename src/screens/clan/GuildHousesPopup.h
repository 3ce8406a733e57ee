#pragma once

#include "screens/clan/GuildHouseEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// All houses that a clan can have, from the first to the top one. It makes room for the details of one, and
/// comes back after them.
class GuildHousesPopup : public BaseHardPopup
{
    SCREEN(GuildHousesPopup)
    ROWS(GuildHouseEntry, houses)

public:
    GuildHousesPopup();

    void Setup();

private:
    void Refresh();
    void OnAnotherPopupOpened(HardPopup popup);
};
