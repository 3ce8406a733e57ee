#pragma once

#include "screens/shop/ShopEntry.h"
#include "ui/text/LocalizationText.h"

/// A category of the game shop: a heading with its cards.
class ShopCategoryEntry : public ViewModel
{
    VIEW_MODEL(ShopCategoryEntry)
    CONTROL(LocalizationText, title)
    ROWS(ShopEntry, cards)

public:
    const CategoryType Type;

    ShopCategoryEntry(ViewModel *parent, CategoryType type);

    ShopEntry &Add(const ShopItem &listing);
};
