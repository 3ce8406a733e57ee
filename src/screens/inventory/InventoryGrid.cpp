#include "screens/inventory/InventoryGrid.h"

#include "screens/inventory/InventoryRequests.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/popups/Popups.h"

InventoryGrid::InventoryGrid(Screen *above) : Screen(above)
{
    for (int slot = 0; slot < PlayerInventory::GetSlotCount(); ++slot)
        tiles.Add();
    WhileActive(sort.OnClick, [] { Popups::Ask("auto_sort_confirmation", InventoryRequests::Sort); });
    KeepFresh([this] { Refresh(); }, PlayerData::OnLoginDataInitialized, PlayerInventory::OnInventoryUpdated,
              PlayerInventory::OnInventoryAutoSorted, UpgradeManager::OnUpgradePurchased);
}

void InventoryGrid::Refresh()
{
    const auto &inventory = PlayerData::Instance().Inventory;
    for (int slot = 0; auto &tile : tiles)
        tile.SetupSlot(inventory.GetSlot(slot++));
    space.SetMarkup(Markup::Localized("vault_space", {inventory.GetTakenSlotCountCached()}) + '/' +
                    std::to_string(PlayerInventory::GetUnlockedInventorySpace()));
    space.SetColor(inventory.IsFull() ? "danger" : "");
}
