#pragma once

#include "screens/inventory/InventoryGrid.h"
#include "state/SceneSingleton.h"
#include "ui/navigation/Content.h"
#include "ui/popups/PopupManager.h"
#include "ui/widgets/HighlightableUI.h"

/// Lets the player choose a target when activating an item, such as the item that a cosmetic scroll changes.
/// Everything except the inventory's slots is darkened until then.
class InventoryItemActivationView : public ViewModel, public SceneSingleton<InventoryItemActivationView>
{
    VIEW_MODEL(InventoryItemActivationView)
    WIDGET(selectionPanel)
    WIDGET(instruction)
    WIDGET(cancel)
    CONTROL(HighlightableUI, highlight)
    Q_PROPERTY(PopupManager *popups READ Popups CONSTANT)

public:
    /// Receives the used item, for example a scroll, and the item on which the player wants to use it.
    using Callback = std::function<void(const Item &, const Item &)>;

    InventoryItemActivationView(ViewModel *parent, InventoryGrid &grid);

    /// Lets the player choose an item whose appearance the scroll can change.
    void ActivateCosmeticScroll(const Item &usedItem, Callback callback);
    /// Opens the inventory, where the player chooses one item on which `usedItem` is used. Only items for
    /// which `fits` returns true can be chosen. Then returns to the previous page.
    void SelectActivatableItems(const Item &usedItem, std::function<bool(const Item &)> fits,
                                std::string_view infoLocalizationKey, Callback callback);
    /// Ends the selection without an item. Does nothing if the player is not selecting an item.
    void Deactivate();
    bool IsSelecting() const { return selectionPanel.IsVisible(); }

protected:
    void OnHidden() override { EndSelection(); }

private:
    void EndSelection();
    static PopupManager *Popups();

    InventoryGrid &grid;
    Content pageToReturnTo = Content::Inventory;
};
