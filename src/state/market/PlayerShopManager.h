#pragma once

#include <optional>

#include "engine/Routine.h"
#include "messages/MarketRecords.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"
#include "state/market/TradingHistory.h"

/// The player's own shop, where other players can buy items. The shop stays open while the player is offline.
class PlayerShopManager : public SceneSingleton<PlayerShopManager>
{
public:
    /// Raised when the shop was loaded, and when an item was added or removed.
    static inline Event<> OnLocalPlayerShopObjectUpdated;

    /// What the player has bought and sold in players' shops.
    TradingHistory History;

    /// The player's shop. `std::nullopt` if it is not loaded.
    const std::optional<PlayerShopObject> &LocalPlayerShopObject() const { return shop; }
    bool PlayerShopIsFull() const;
    /// The item's entry in the shop. `nullptr` if the shop does not sell the item.
    const ShopListingItem *FindListing(int itemId) const;
    /// Loads the shop from the web API. If that fails, `LocalPlayerShopObject` returns `std::nullopt`.
    static Routine<> LoadPlayerShop();
    /// Whether players can add items to their shops. No longer possible in production, where the shops only
    /// sell what they already contain.
    static bool CanAddItemsToShops();

    // Handlers for the server's messages
    void OnItemListed(const ShopListingItem &listing);
    void OnItemUnlisted(int itemId);
    void OnOurListedItemGotPurchased(const PlayerShopItemGotPurchasedMessage &sale);

private:
    void RemoveSoldItems(int itemId, int amount);
    /// Marks the shop as changed, so that `LoadPlayerShop` discards data that it has read before the change.
    void OnShopChanged();

    std::optional<PlayerShopObject> shop;
    int changeCount = 0;
};
