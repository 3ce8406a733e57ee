#pragma once

#include "ui/popups/BaseHardPopup.h"

struct Item;
struct ShopItem;
struct ShopPurchase;

/// Lets the player buy a cape. A skill's cape has several tiers, which are separate items: the player can
/// look at all of them and buy the next one. Completionist capes have only one tier.
class ShopPurchaseMultipleItemsConfirmationPopup : public BaseHardPopup
{
    VIEW_MODEL(ShopPurchaseMultipleItemsConfirmationPopup)
    WIDGET(title)
    WIDGET(picture)
    WIDGET(tierNumber) ///< The displayed tier and the number of tiers, for example "2 / 3".
    WIDGET(previous)
    WIDGET(next)
    WIDGET(description)
    WIDGET(requirement)
    WIDGET(buy)

public:
    ShopPurchaseMultipleItemsConfirmationPopup();

    void Setup(const ShopItem &listing);

private:
    void Browse(int step);
    void Refresh();
    void ShowTier();
    void ShowCompletionistCape();
    void ShowCape(const Item &cape, int cost);
    void OnBuyButtonClicked() const;
    std::string_view FindError(const ShopPurchase &purchase) const;

    const ShopItem *listing = nullptr;
    int selected = 0;
};
