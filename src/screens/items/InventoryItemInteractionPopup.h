#pragma once

#include "screens/items/InventoryItemPopupInfoPanel.h"
#include "screens/items/ItemActions.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/AmountPicker.h"

/// What the player can do with an item that he carries, or with his gold: a button for each action that fits
/// it, and how many pieces the action is for.
class InventoryItemInteractionPopup : public BaseHardPopup
{
    SCREEN(InventoryItemInteractionPopup)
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

    /// The position is that of the item's picture in the window.
    void Initialize(const Item &item, QRectF itemImagePosition);
    /// Declines without a word.
    void Shake();

private:
    void Offer(Widget &button, void (*act)(const ItemActions::Choice &));
    void ShowButtons();
    void OnInventoryUpdated();
    void Refresh();

    const Item *item = nullptr;
    QRectF itemImagePosition;
};
