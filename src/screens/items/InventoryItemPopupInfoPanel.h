#pragma once

#include "screens/items/ItemOrMonsterDetails.h"

/// The item's details inside a popup that already has the item's name as its title.
class InventoryItemPopupInfoPanel : public ItemOrMonsterDetails
{
    VIEW_MODEL(InventoryItemPopupInfoPanel)
    WIDGET(panel)

public:
    explicit InventoryItemPopupInfoPanel(ViewModel *parent) : ItemOrMonsterDetails(parent) {}

    /// Shows the item. Must be called after the popup was opened. The panel grows into view after `delay`
    /// seconds.
    void Setup(const ::Item &item, double delay = 0);

private:
    Routine<> Grow(double delay);
};
