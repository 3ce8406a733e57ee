#pragma once

#include "screens/inventory/InventoryGrid.h"

/// The inventory beside pages that do not show it themselves.
class InventorySidePanel : public ViewModel
{
    VIEW_MODEL(InventorySidePanel)
    CHILD(InventoryGrid, grid)

public:
    explicit InventorySidePanel(ViewModel *parent);
};
