#pragma once

#include "screens/items/InventoryItemPopupInfoPanel.h"
#include "screens/items/ItemActions.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/AmountPicker.h"

/// The actions for an item in the player's inventory, or for the player's gold: a button for each action that
/// applies, and the amount.
class InventoryItemInteractionPopup : public BaseHardPopup
{
    VIEW_MODEL(InventoryItemInteractionPopup)
    WIDGET(nameText)
    CHILD(InventoryItemPopupInfoPanel, info)
    CONTROL(AmountPicker, amount)
    WIDGET(activate)
    WIDGET(equip)
    WIDGET(eat)
    WIDGET(drink)
    WIDGET(open)
    WIDGET(breakGemstones)
    WIDGET(readEnchantments)
    WIDGET(sell)
    WIDGET(removeCosmeticEffect)
    WIDGET(listForSale)
    WIDGET(sendToPlayer)
    WIDGET(sendToVault)

public:
    InventoryItemInteractionPopup();

    /// `itemImagePosition` is where the item is shown, in window coordinates.
    void Initialize(const Item &item, QRectF itemImagePosition);
    /// Shakes the popup to reject an action without a message.
    void Shake();

private:
    void ConnectAction(Widget &button, void (*act)(const ItemActions::Selection &));
    void ShowButtons();
    void OnInventoryUpdated();
    void Refresh();

    const Item *item = nullptr;
    QRectF itemImagePosition;
};
