#pragma once

#include "screens/inventory/EquipmentPanel.h"
#include "screens/inventory/GoldPurse.h"
#include "screens/inventory/InventoryGrid.h"
#include "ui/navigation/ContentPage.h"

/// All that the player has: what he wears, beside his gold and his items.
class InventoryPage : public ContentPage
{
    SCREEN(InventoryPage)
    Q_PROPERTY(Screen *equipment READ Equipment CONSTANT)
    Q_PROPERTY(Screen *gold READ Gold CONSTANT)
    Q_PROPERTY(Screen *grid READ Grid CONSTANT)

public:
    EquipmentPanel equipment{this};
    GoldPurse gold{this, GoldPurse::Digits::All};
    InventoryGrid grid{this};

    explicit InventoryPage(Screen *above) : ContentPage(above, Content::Inventory) { ShowSidePanel = false; }

private:
    Screen *Equipment() { return &equipment; }
    Screen *Gold() { return &gold; }
    Screen *Grid() { return &grid; }
};
