#pragma once

#include "screens/shop/ShopCategoryEntry.h"
#include "ui/widgets/ScrollRect.h"

/// One of the three departments of the game shop.
class ShopPage : public ViewModel
{
    VIEW_MODEL(ShopPage)
    ROWS(ShopCategoryEntry, categories)
    CONTROL(ScrollRect, scroll)

public:
    explicit ShopPage(ViewModel *parent);

    /// Adds an entry to its category. The categories are sorted by `CategoryType`.
    ShopEntry &InstantiateShopItemEntry(const ShopItem &listing);

protected:
    void OnShown() override;

private:
    void Refresh();

    bool wasShown = false;
};
