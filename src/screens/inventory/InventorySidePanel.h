#pragma once

#include "screens/inventory/InventoryGrid.h"

/// The inventory beside the other pages.
class InventorySidePanel : public Screen
{
    SCREEN(InventorySidePanel)
    Q_PROPERTY(Screen *grid READ Grid CONSTANT)

public:
    InventoryGrid grid{this};

    explicit InventorySidePanel(Screen *above);

private:
    Screen *Grid() { return &grid; }
};
