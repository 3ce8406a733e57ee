#pragma once

#include "data/items/Item.h"
#include "ui/Screen.h"

/// An item as a row of a list: its picture, its name and an amount.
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
