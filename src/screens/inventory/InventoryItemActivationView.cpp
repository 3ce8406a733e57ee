/*
 * Lets the player choose a target item on the inventory page and passes it to a callback together
 * with the used item. Starting a selection records the page to return to, shows the panel and the
 * highlight, and hands the filter to the grid. A choice, a cancel and hiding the view all end in
 * `EndSelection`. The visibility of the panel doubles as the flag for a running selection.
 */
#include "screens/inventory/InventoryItemActivationView.h"

#include "data/items/ItemUse.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/text/Markup.h"

InventoryItemActivationView::InventoryItemActivationView(ViewModel *parent, InventoryGrid &grid)
    : ViewModel(parent), grid(grid)
{
    selectionPanel.SetVisible(false);
    WhileActive(cancel.OnClick, [this] { Deactivate(); });
}

void InventoryItemActivationView::ActivateCosmeticScroll(const Item &usedItem, Callback callback)
{
    const auto fits = [&usedItem](const Item &item) { return ItemUse::FindCosmeticResult(item, usedItem); };
    SelectActivatableItems(usedItem, fits, "select_item_for_activation", std::move(callback));
}

void InventoryItemActivationView::SelectActivatableItems(const Item &usedItem,
                                                         std::function<bool(const Item &)> fits,
                                                         std::string_view infoLocalizationKey,
                                                         Callback callback)
{
    // Ends an earlier selection first, which also goes back to its page. Otherwise `previousPage`
    // would be the inventory that the earlier selection had opened.
    Deactivate();
    auto &navigation = NavigationManager::Instance();
    const auto previousPage = navigation.ActiveContent();
    if (previousPage != Content::Inventory && !navigation.SelectTab(Content::Inventory))
        return;
    pageToReturnTo = previousPage;
    instruction.SetMarkup(Markup::Localized(infoLocalizationKey, {usedItem}));
    selectionPanel.SetVisible(true);
    highlight.Activate();
    // The handler keeps a reference to `usedItem`, so the item must stay valid until the selection
    // ends.
    grid.ChooseItem(std::move(fits), [this, &usedItem, callback = std::move(callback)](const Item &chosen) {
        // `Deactivate` changes the page, which would close the popups that the callback opens.
        Deactivate();
        callback(usedItem, chosen);
    });
}

void InventoryItemActivationView::Deactivate()
{
    if (!IsSelecting())
        return;
    // Ends the selection before the page changes, so that a call of `OnHidden` during the change
    // finds nothing left to end.
    EndSelection();
    if (pageToReturnTo != Content::Inventory)
        NavigationManager::Instance().SelectTab(pageToReturnTo);
}

void InventoryItemActivationView::EndSelection()
{
    if (!IsSelecting())
        return;
    selectionPanel.SetVisible(false);
    highlight.Deactivate();
    grid.EndChoice();
}

PopupManager *InventoryItemActivationView::Popups()
{
    return &PopupManager::Instance();
}
