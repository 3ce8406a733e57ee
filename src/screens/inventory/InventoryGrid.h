#pragma once

#include "screens/inventory/InventorySearch.h"
#include "screens/inventory/ItemTile.h"

/// The inventory's slots, with a search, a sort button and the number of used slots. While the player
/// searches or has to choose an item, shows only the matching items instead of the slots.
class InventoryGrid : public ViewModel
{
    VIEW_MODEL(InventoryGrid)
    WIDGET(usedSlots)
    WIDGET(sort)
    CHILD(InventorySearch, search)
    ROWS(ItemTile, tiles)
    ROWS(ItemTile, results)
    WIDGET(nothingFound)
    Q_PROPERTY(bool showsFilteredItems READ ShowsFilteredItems NOTIFY showsFilteredItemsChanged)

public:
    explicit InventoryGrid(ViewModel *parent);

    /// Shows only the items for which `fits` returns true, and calls `onChosen` for each item that the player
    /// clicks, until `EndChoice`.
    void ChooseItem(std::function<bool(const Item &)> fits, std::function<void(const Item &)> onChosen);
    void EndChoice();

    /// True while the grid shows only items that match a search or `ChooseItem`.
    bool ShowsFilteredItems() const { return showsFilteredItems; }

Q_SIGNALS:
    void showsFilteredItemsChanged();

private:
    struct ItemChoice {
        std::function<bool(const Item &)> Fits;
        std::function<void(const Item &)> OnChosen;
    };

    void Refresh();
    void ShowSpace();
    void ShowSlots();
    void ShowResults();
    void SetupResult(ItemTile &tile, const Item &item);

    std::optional<ItemChoice> itemChoice;
    bool showsFilteredItems = false;
};
