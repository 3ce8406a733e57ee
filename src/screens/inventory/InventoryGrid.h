#pragma once

#include "engine/OncePerFrame.h"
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

protected:
    void OnShown() override { Refresh(); }

private:
    void AskToSort();
    void Refresh();

    OncePerFrame refresh{[this] { Refresh(); }};
};
