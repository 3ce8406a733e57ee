#pragma once

#include "ui/popups/BaseHardPopup.h"

struct Item;
struct ShopItem;
struct ShopPurchase;

/// Sells the capes of a skill, of which the player may look at every tier and buy the next one, or a
/// completionist cape.
class ShopPurchaseMultipleItemsConfirmationPopup : public BaseHardPopup
{
    SCREEN(ShopPurchaseMultipleItemsConfirmationPopup)
    WIDGET(title)
    WIDGET(picture)
    WIDGET(place) ///< which of how many tiers is shown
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
    std::string_view FindRefusal(const ShopPurchase &purchase) const;

    const ShopItem *listing = nullptr;
    int selected = 0;
};
