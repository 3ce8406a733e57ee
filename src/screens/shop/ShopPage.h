#pragma once

#include "screens/shop/ShopCategoryEntry.h"
#include "ui/widgets/ScrollRect.h"

/// A tab of the game shop: one of its three departments.
class ShopPage : public Screen
{
    SCREEN(ShopPage)
    ROWS(ShopCategoryEntry, categories)
    CONTROL(ScrollRect, scroll)

public:
    explicit ShopPage(Screen *parent);

    /// Adds a card below its heading. Headings stand in the order of their type.
    ShopEntry &InstantiateShopItemEntry(const ShopItem &listing);

protected:
    void OnShown() override;

private:
    void Refresh();

    bool wasShown = false;
};
