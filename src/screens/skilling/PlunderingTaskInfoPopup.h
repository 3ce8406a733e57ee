#pragma once

#include "screens/inventory/ItemInfo.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Shows the loot, the experience and the duration of the running plundering task.
class PlunderingTaskInfoPopup : public BaseHardPopup
{
    VIEW_MODEL(PlunderingTaskInfoPopup)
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
