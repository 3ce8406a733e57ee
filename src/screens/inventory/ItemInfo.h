#pragma once

#include "data/items/Item.h"
#include "ui/ViewModel.h"

/// A list row with an item's icon, name and amount.
class ItemInfo : public ViewModel
{
    VIEW_MODEL(ItemInfo)
    WIDGET(image)
    WIDGET(nameText)
    WIDGET(amountText)

public:
    explicit ItemInfo(ViewModel *parent) : ViewModel(parent) {}

    void Setup(const Item &item, std::string_view amount);
};
