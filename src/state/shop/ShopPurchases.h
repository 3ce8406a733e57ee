#pragma once

#include "data/shop/ShopPurchase.h"
#include "state/SceneSingleton.h"

struct PurchaseShopItemMessage;

/// Purchases in the game's shop. The player pays and receives the items when the server has confirmed the
/// purchase.
class ShopPurchases : public SceneSingleton<ShopPurchases>
{
public:
    /// Raised after a confirmed purchase was added to the player's items or upgrades.
    static inline Event<const ShopItem &, const ShopPurchase &> OnPurchased;

    /// Calculates the costs and results of a purchase. Returns `std::nullopt` if the player cannot buy that.
    /// Items are free during the tutorial.
    static std::optional<ShopPurchase> CalculatePurchase(const ShopItem &listing, int amount);
    /// Sends the request and shows the loading popup until the server responds. The caller has to check first
    /// whether the player can pay.
    static void Buy(const ShopItem &listing, int amount);
    /// Applies the purchase that the server has just confirmed.
    static void OnConfirmed();

private:
    static void ApplyPurchase(const ShopItem &listing, const ShopPurchase &purchase);
};
