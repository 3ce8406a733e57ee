#pragma once

#include "screens/shop/ShopPage.h"
#include "ui/navigation/ContentPage.h"

/// The page of the game shop, with a tab for each of its departments. It also says what has been bought, on
/// whatever page the player is by then.
class ShopManager : public ContentPage
{
    SCREEN(ShopManager)
    ROWS(ShopPage, pages)

public:
    explicit ShopManager(Screen *parent);

    /// The first card that sells this; null without one. Items and upgrades share the numbers.
    ShopEntry *GetShopEntryByContentEntityId(int entityId) const;

private:
    void Setup();
    static void Announce(const ShopItem &listing, const ShopPurchase &purchase);

    std::vector<ShopEntry *> cards; // in the order in which they were made
    Subscription purchases;
};
