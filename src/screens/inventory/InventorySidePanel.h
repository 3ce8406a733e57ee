#pragma once

#include "screens/inventory/InventoryGrid.h"

/// The inventory beside the other pages.
class InventorySidePanel : public Screen
{
    SCREEN(InventorySidePanel)
    CHILD(InventoryGrid, grid)

public:
    explicit InventorySidePanel(Screen *parent);
};
