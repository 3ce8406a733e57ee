#pragma once

#include "data/skilling/JobTask.h"
#include "ui/popups/BaseHardPopup.h"

/// A boss has fallen, and this is what he left to whom.
class BossDefeatedPopup : public BaseHardPopup
{
    SCREEN(BossDefeatedPopup)
    WIDGET(title)
    WIDGET(item)
    WIDGET(itemName)
    WIDGET(amount)
    WIDGET(description)

public:
    BossDefeatedPopup() { OnlyInforms = true; }

    /// The player may have asked not to be told.
    static void Open(const JobTask &task, const Item &itemReceived, int itemAmount,
                     std::string_view playerReceivingLoot);

    void Setup(const JobTask &task, const Item &itemReceived, int itemAmount,
               std::string_view playerReceivingLoot);
};
