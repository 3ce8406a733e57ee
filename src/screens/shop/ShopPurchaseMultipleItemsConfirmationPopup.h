#pragma once

#include "ui/popups/BaseHardPopup.h"

struct Item;
struct ShopItem;
struct ShopPurchase;

/// Sells capes. For a skill's cape, the player can browse all tiers and buy the next one. Completionist capes
/// have only one tier.
class ShopPurchaseMultipleItemsConfirmationPopup : public BaseHardPopup
{
    SCREEN(ShopPurchaseMultipleItemsConfirmationPopup)
    WIDGET(title)
    WIDGET(picture)
    WIDGET(place) ///< The number of the displayed tier and of all tiers.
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
