#pragma once

#include "screens/market/shops/ShopPseudoInventoryItem.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/AmountPicker.h"

/// Lets the player choose an item to sell in the shop, with its amount and price. Passes the choice to a
/// callback.
class ShopItemSelectionPopup : public BaseHardPopup
{
    VIEW_MODEL(ShopItemSelectionPopup)
    CONTROL(TextField, filter)
    ROWS(ShopPseudoInventoryItem, items) ///< Copies of the inventory slots with items that can be sold.
    WIDGET(selectedItem)
    CONTROL(AmountPicker, amount)
    CONTROL(TextField, price) ///< Gold per piece.
    WIDGET(tax)
    WIDGET(proceed)

public:
    /// Called with the item, the amount, and the price per piece.
    using Callback = std::function<void(const Item &, int, int)>;

    ShopItemSelectionPopup();

    void Setup(Callback itemSelectedCallback);
    void OnContinueButtonPressed();

private:
    void Refresh();
    void Choose(const Item &item);
    void OnInventoryUpdated();
    bool MatchesFilter(const Item &item) const;
    void Ask(int price);

    Callback itemSelectedCallback;
    const Item *chosen = nullptr;
};
