#pragma once

#include "screens/inventory/InventorySearch.h"
#include "screens/inventory/ItemTile.h"

/// Every slot of the inventory, how many of them are taken, and the button that sorts them. In place of the
/// slots it shows copies of the items that the player looks for, or that another feature offers him.
class InventoryGrid : public Screen
{
    SCREEN(InventoryGrid)
    WIDGET(space)
    WIDGET(sort)
    CHILD(InventorySearch, search)
    ROWS(ItemTile, tiles)
    ROWS(ItemTile, results)
    WIDGET(nothingFound)
    Q_PROPERTY(bool showsResults READ ShowsResults NOTIFY showsResultsChanged)

public:
    explicit InventoryGrid(Screen *parent);

    /// Shows only what fits, and calls back at each press on one of them.
    void Offer(std::function<bool(const Item &)> fits, std::function<void(const Item &)> onChosen);
    void EndOffer();

    bool ShowsResults() const { return showsResults; }

Q_SIGNALS:
    void showsResultsChanged();

private:
    struct Choice {
        std::function<bool(const Item &)> Fits;
        std::function<void(const Item &)> OnChosen;
    };

    void Refresh();
    void ShowSpace();
    void ShowSlots();
    void ShowResults();
    void SetupResult(ItemTile &tile, const Item &item);

    std::optional<Choice> choice;
    bool showsResults = false;
};
