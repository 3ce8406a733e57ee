#pragma once

#include "data/shop/ShopPurchase.h"
#include "state/SceneSingleton.h"

struct PurchaseShopItemMessage;

/// What the player buys in the game shop. It is his when the server has confirmed it, however late and
/// whatever he is looking at by then.
class ShopPurchases : public SceneSingleton<ShopPurchases>
{
public:
    /// The server has sold it, and it is booked.
    static inline Event<const ShopItem &, const ShopPurchase &> OnPurchased;

    /// The player's own `ShopPurchase::Of`. The tutorial's items are free.
    static std::optional<ShopPurchase> Offer(const ShopItem &listing, int amount);
    /// Asks for it behind the loading popup. What may stand against it has been looked at.
    static void Buy(const ShopItem &listing, int amount);
    /// For the row of the server's answer.
    static void OnConfirmed();

private:
    static void Book(const ShopItem &listing, const ShopPurchase &purchase);
};
