#pragma once

#include "screens/clan/GuildHouseEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// The list of all clan houses. It is hidden while the details of a house are open, and shown again
/// afterwards.
class GuildHousesPopup : public BaseHardPopup
{
    VIEW_MODEL(GuildHousesPopup)
    ROWS(GuildHouseEntry, houses)

public:
    GuildHousesPopup();

    void Setup();

private:
    void Refresh();
    void OnAnotherPopupOpened(HardPopup popup);
};
