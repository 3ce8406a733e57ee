#pragma once

#include "data/shop/ShopPurchase.h"
#include "state/SceneSingleton.h"

struct PurchaseShopItemMessage;

/// Purchases in the game shop. The player receives the items when the server has confirmed the purchase, even
/// if the player has opened another page.
class ShopPurchases : public SceneSingleton<ShopPurchases>
{
public:
    /// Raised after a confirmed purchase was added to the player's items or upgrades.
    static inline Event<const ShopItem &, const ShopPurchase &> OnPurchased;

    /// The costs and results of a purchase. Returns `std::nullopt` if it is not possible. Items are free
    /// during the tutorial.
    static std::optional<ShopPurchase> Offer(const ShopItem &listing, int amount);
    /// Sends the request and shows the loading popup until the server responds. The caller has to check the
    /// requirements first.
    static void Buy(const ShopItem &listing, int amount);
    /// Applies the purchase that the server has confirmed.
    static void OnConfirmed();

private:
    static void ApplyPurchase(const ShopItem &listing, const ShopPurchase &purchase);
};
