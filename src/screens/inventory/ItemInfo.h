#pragma once

#include "data/items/Item.h"
#include "ui/Screen.h"

/// A list row with an item's icon, name and amount.
class ItemInfo : public Screen
{
    SCREEN(ItemInfo)
    WIDGET(image)
    WIDGET(nameText)
    WIDGET(amountText)

public:
    explicit ItemInfo(Screen *parent) : Screen(parent) {}

    void Setup(const Item &item, std::string_view amount);
};
