#pragma once

#include "data/combat/EnemyLoot.h"
#include "screens/inventory/LootInfoItem.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// What a monster, a task or an event can bring, the rarest first.
class LootInfoPopup : public BaseHardPopup
{
    SCREEN(LootInfoPopup)
    WIDGET(nameText)
    ROWS(LootInfoItem, items)

public:
    /// Opens the popup, unless there is no loot or the tutorial runs. The name is a text key. Loot that is no
    /// likelier than the threshold, in percent, stays a secret.
    static void Open(const std::string &taskName, const std::vector<EnemyLoot> &loot,
                     float itemHideWeightThreshold = 0);

private:
    void Initialize(const std::string &taskName, std::vector<EnemyLoot> loot, float itemHideWeightThreshold);
};
