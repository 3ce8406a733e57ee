#pragma once

#include "screens/inventory/ItemInfo.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// What the running plunder has brought so far, and for how long it has been going on.
class PlunderingTaskInfoPopup : public BaseHardPopup
{
    SCREEN(PlunderingTaskInfoPopup)
    WIDGET(successfulPlunders)
    WIDGET(failedPlunders)
    WIDGET(experienceGained)
    WIDGET(duration)
    ROWS(ItemInfo, loot)

public:
    PlunderingTaskInfoPopup();

private:
    void UpdateValues();
    void ShowDuration();
};
