#include "screens/inventory/InventoryGrid.h"

#include "screens/inventory/InventoryManagementPopup.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

InventoryGrid::InventoryGrid(ViewModel *parent) : ViewModel(parent)
{
    for (int slot = 0; slot < PlayerInventory::GetSlotCount(); ++slot)
        tiles.Add();
    WhileActive(sort.OnClick, [] { Popups::Prepare<InventoryManagementPopup>().SetupForPlayerInventory(); });
    WhileActive(search.OnChanged, [this] { Refresh(); });
    KeepFresh([this] { Refresh(); }, PlayerData::OnLoginDataInitialized, PlayerInventory::OnInventoryUpdated,
              PlayerInventory::OnInventoryAutoSorted, UpgradeManager::OnUpgradePurchased,
              UpgradeManager::OnUpgradesCleared);
}

void InventoryGrid::ChooseItem(std::function<bool(const Item &)> fits,
                               std::function<void(const Item &)> onChosen)
{
    itemChoice = {std::move(fits), std::move(onChosen)};
    search.SetActive(false);
    sort.SetVisible(false);
    Refresh();
}

void InventoryGrid::EndChoice()
{
    itemChoice.reset();
    search.SetActive(true);
    sort.SetVisible(true);
    search.OnSearchResetButtonPressed();
}

void InventoryGrid::Refresh()
{
    ShowSpace();
    const bool results = itemChoice || search.IsSearching();
    results ? ShowResults() : ShowSlots();
    if (std::exchange(showsFilteredItems, results) != results)
        Q_EMIT showsFilteredItemsChanged();
}

void InventoryGrid::ShowSpace()
{
    const auto &inventory = PlayerData::Instance().Inventory;
    usedSlots.SetMarkup(Markup::Localized("vault_space", {inventory.GetTakenSlotCountCached()}) + '/' +
                        std::to_string(PlayerInventory::GetUnlockedInventorySpace()));
    usedSlots.SetColor(inventory.IsFull() ? "danger" : "");
}

void InventoryGrid::ShowSlots()
{
    const auto &inventory = PlayerData::Instance().Inventory;
    for (int slot = 0; auto &tile : tiles)
        tile.SetupSlot(inventory.GetSlot(slot++));
    results.Show(0);
    nothingFound.SetVisible(false);
}

void InventoryGrid::ShowResults()
{
    auto found = PlayerData::Instance().Inventory.GetInventoryItems();
    std::erase_if(found, [this](const Item *item) {
        return itemChoice ? !itemChoice->Fits(*item) : !search.Matches(*item);
    });
    results.Fill(found, [this](ItemTile &tile, const Item *item) { SetupResult(tile, *item); });
    nothingFound.SetVisible(found.empty());
}

void InventoryGrid::SetupResult(ItemTile &tile, const Item &item)
{
    tile.SetupItem(&item, PlayerData::Instance().Inventory.GetItemAmount(item.ItemId), true);
    tile.SetExternalActivation(itemChoice.has_value(), true);
    tile.SetupOnClickAction([this](ItemTile &pressed) {
        if (const auto onChosen = itemChoice ? itemChoice->OnChosen : nullptr)
            onChosen(*pressed.Item());
    });
}
