#pragma once

#include "data/inventory/ItemSlots.h"
#include "ui/Screen.h"

/// Something that the player could offer in his shop.
class ShopPseudoInventoryItem : public Screen
{
    SCREEN(ShopPseudoInventoryItem)
    WIDGET(item) ///< its picture and amount; its value is 1 while it is chosen
    WIDGET(name)

public:
    explicit ShopPseudoInventoryItem(Screen *parent);

    void Setup(const InventoryItem &stack, bool isChosen, std::function<void()> onPressed);

private:
    std::function<void()> onPressed;
};
