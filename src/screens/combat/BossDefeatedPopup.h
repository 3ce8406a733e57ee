#pragma once

#include "data/skilling/JobTask.h"
#include "ui/popups/BaseHardPopup.h"

/// Announces the loot of a defeated boss and the player who has received it.
class BossDefeatedPopup : public BaseHardPopup
{
    VIEW_MODEL(BossDefeatedPopup)
    WIDGET(title)
    WIDGET(item)
    WIDGET(itemName)
    WIDGET(amount)
    WIDGET(description)

public:
    BossDefeatedPopup() { OnlyInforms = true; }

    /// Opens the popup, unless the player has disabled it in the settings.
    static void Open(const JobTask &task, const Item &itemReceived, int itemAmount,
                     std::string_view playerReceivingLoot);

    void Setup(const JobTask &task, const Item &itemReceived, int itemAmount,
               std::string_view playerReceivingLoot);
};
