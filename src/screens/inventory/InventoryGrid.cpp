#include "screens/inventory/InventoryGrid.h"

#include "engine/LocalizationManager.h"
#include "screens/inventory/InventoryRequests.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/PopupManager.h"

using LocalizationManager::GetLocalizedValue;

InventoryGrid::InventoryGrid(Screen *above) : Screen(above)
{
    for (int slot = 0; slot < PlayerInventory::GetSlotCount(); ++slot)
        tiles.Add();
    WhileActive(sort.OnClick, [this] { AskToSort(); });
    WhileActive(PlayerData::OnLoginDataInitialized, refresh.Handler());
    WhileActive(PlayerInventory::OnInventoryUpdated, refresh.Handler());
    WhileActive(PlayerInventory::OnInventoryAutoSorted, refresh.Handler());
    WhileActive(UpgradeManager::OnUpgradePurchased, refresh.Handler());
    WhileActive(LocalizationManager::OnLanguageSet, refresh.Handler());
}

void InventoryGrid::AskToSort()
{
    PopupManager::Instance().SetupHardPopup<ConfirmationPopup>().Setup(
        {.confirmAction = InventoryRequests::Sort,
         .confirmationText = GetLocalizedValue("auto_sort_confirmation")});
}

void InventoryGrid::Refresh()
{
    const auto &inventory = PlayerData::Instance().Inventory;
    for (int slot = 0; auto &tile : tiles)
        tile.SetupSlot(inventory.GetSlot(slot++));
    space.SetMarkup(GetLocalizedValue("vault_space", std::to_string(inventory.GetTakenSlotCountCached())) +
                    '/' + std::to_string(PlayerInventory::GetUnlockedInventorySpace()));
    space.SetColor(inventory.IsFull() ? "danger" : "");
}
