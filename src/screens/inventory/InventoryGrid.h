#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"

/// Every slot of the inventory, how many of them are taken, and the button that sorts them.
class InventoryGrid : public Screen
{
    SCREEN(InventoryGrid)
    WIDGET(space)
    WIDGET(sort)
    ROWS(ItemTile, tiles)

public:
    explicit InventoryGrid(Screen *above);

private:
    void Refresh();
};
