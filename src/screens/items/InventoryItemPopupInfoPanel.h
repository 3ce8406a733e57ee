#pragma once

#include "screens/items/ItemDetails.h"

/// The same inside a popup whose title names the item. It keeps its room in the popup, and grows into it.
class InventoryItemPopupInfoPanel : public ItemDetails
{
    SCREEN(InventoryItemPopupInfoPanel)
    WIDGET(panel)

public:
    explicit InventoryItemPopupInfoPanel(Screen *parent) : ItemDetails(parent) {}

    /// Call it when the popup is open. The panel appears after `delay` seconds.
    void Setup(const ::Item &item, double delay = 0);

private:
    Routine<> Grow(double delay);
};
