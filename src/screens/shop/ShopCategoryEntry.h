#pragma once

#include "screens/shop/ShopEntry.h"
#include "ui/text/LocalizationText.h"

/// A heading in the shop with the cards below it.
class ShopCategoryEntry : public Screen
{
    SCREEN(ShopCategoryEntry)
    CONTROL(LocalizationText, title)
    ROWS(ShopEntry, cards)

public:
    const CategoryType Type;

    ShopCategoryEntry(Screen *parent, CategoryType type);

    ShopEntry &Add(const ShopItem &listing);
};
