#pragma once

#include "screens/inventory/InventoryGrid.h"

/// The inventory beside pages that do not show it themselves.
class InventorySidePanel : public Screen
{
    SCREEN(InventorySidePanel)
    CHILD(InventoryGrid, grid)

public:
    explicit InventorySidePanel(Screen *parent);
};
