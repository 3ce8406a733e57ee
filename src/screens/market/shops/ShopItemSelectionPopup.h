#pragma once

#include "screens/market/shops/ShopPseudoInventoryItem.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/AmountPicker.h"

/// Lets the player choose what to offer in his shop, how much of it and at which price. Whoever opens it gets
/// his choice.
class ShopItemSelectionPopup : public BaseHardPopup
{
    SCREEN(ShopItemSelectionPopup)
    CONTROL(TextField, filter)
    ROWS(ShopPseudoInventoryItem, items)
    WIDGET(selectedItem)
    CONTROL(AmountPicker, amount)
    CONTROL(TextField, price) ///< of one piece
    WIDGET(tax)
    WIDGET(proceed)

public:
    /// The item, its amount and the price of one piece.
    using Callback = std::function<void(const Item &, int, int)>;

    ShopItemSelectionPopup();

    void Setup(Callback itemSelectedCallback);
    void OnContinueButtonPressed();

private:
    void Refresh();
    void Choose(const Item &item);
    void OnInventoryUpdated();
    bool Shows(const Item &item) const;
    void Ask(int price);

    Callback itemSelectedCallback;
    const Item *chosen = nullptr;
};
