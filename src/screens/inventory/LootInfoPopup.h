#pragma once

#include "data/combat/EnemyLoot.h"
#include "screens/inventory/LootInfoItem.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// The loot table of a monster, a task or an event, sorted by ascending probability.
class LootInfoPopup : public BaseHardPopup
{
    VIEW_MODEL(LootInfoPopup)
    WIDGET(nameText)
    ROWS(LootInfoItem, items)

public:
    /// Opens the popup, unless there is no loot or the tutorial is running. `taskName` is a localization key.
    /// Items with a probability up to `itemHideWeightThreshold` percent are shown as unknown.
    static void Open(const std::string &taskName, const std::vector<EnemyLoot> &loot,
                     float itemHideWeightThreshold = 0);

private:
    void Initialize(const std::string &taskName, std::vector<EnemyLoot> loot, float itemHideWeightThreshold);
};
