/*
 * Registers the inventory's popup types with the `PopupManager` that the caller passes in.
 */
#include "screens/inventory/InventoryPopups.h"

#include "screens/inventory/InventoryManagementPopup.h"
#include "screens/inventory/LootInfoPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterInventoryPopups(PopupManager &popups)
{
    popups.Register<InventoryManagementPopup>();
    popups.Register<LootInfoPopup>();
}
