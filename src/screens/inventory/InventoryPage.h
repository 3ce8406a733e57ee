/*
 * Assembles the inventory page from its panels and the item grid. The equipment and pets panels
 * share the left side as tabs of `equipmentTabs`, and `activation` works on the same grid that
 * shows the items.
 */
#pragma once

#include "screens/inventory/EquipmentPanel.h"
#include "screens/inventory/EquipmentPanelManager.h"
#include "screens/inventory/GoldDisplay.h"
#include "screens/inventory/InventoryItemActivationView.h"
#include "screens/pets/EquipmentPetsManager.h"
#include "ui/navigation/ContentPage.h"

/// The inventory page: equipment or pets on the left, gold and items on the right.
class InventoryPage : public ContentPage
{
    VIEW_MODEL(InventoryPage)
    CHILD(EquipmentPanelManager, equipmentTabs)
    CHILD(EquipmentPanel, equipment)
    CHILD(EquipmentPetsManager, pets)
    CHILD(GoldDisplay, gold, GoldDisplay::Digits::All)
    CHILD(InventoryGrid, grid)
    CHILD(InventoryItemActivationView, activation, grid)

public:
    explicit InventoryPage(ViewModel *parent) : ContentPage(parent, Content::Inventory)
    {
        // The page has its own grid, so the inventory in the side panel would show the same items
        // twice.
        ShowSidePanel = false;
        equipmentTabs.AddTab(EquipmentTab::Equipment, "equipment", equipment);
        equipmentTabs.AddTab(EquipmentTab::Pets, "pets", pets);
    }
};
