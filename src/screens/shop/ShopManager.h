#pragma once

#include "screens/shop/ShopPage.h"
#include "ui/navigation/ContentPage.h"

/// The page of the game shop, with a tab for each department. Also confirms each purchase with a message,
/// even while another page is open.
class ShopManager : public ContentPage
{
    VIEW_MODEL(ShopManager)
    ROWS(ShopPage, pages)

public:
    explicit ShopManager(ViewModel *parent);

    /// Returns the first shop entry that sells the item or upgrade with this id, or `nullptr`.
    ShopEntry *GetShopEntryByContentEntityId(int entityId) const;

private:
    void Setup();
    static void Announce(const ShopItem &listing, const ShopPurchase &purchase);

    std::vector<ShopEntry *> cards; // In the order of the game data.
    Subscription purchases;
};
