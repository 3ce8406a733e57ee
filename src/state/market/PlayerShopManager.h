#pragma once

#include <optional>

#include "engine/Routine.h"
#include "messages/MarketRecords.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"
#include "state/market/TradingHistory.h"

/// The player's own shop. Other players can buy from it even while the player is offline.
class PlayerShopManager : public SceneSingleton<PlayerShopManager>
{
public:
    /// Raised when the shop was loaded and when an item was added or removed.
    static inline Event<> OnLocalPlayerShopObjectUpdated;

    /// The player's trades in all players' shops.
    TradingHistory History;

    /// `std::nullopt` until the shop was loaded.
    const std::optional<PlayerShopObject> &LocalPlayerShopObject() const { return shop; }
    bool PlayerShopIsFull() const;
    /// Returns `nullptr` if the shop does not sell the item.
    const ShopListingItem *FindListing(int itemId) const;
    /// Loads the shop from the web API. If that fails, `LocalPlayerShopObject` becomes `std::nullopt`.
    static Routine<> LoadPlayerShop();
    /// In production, players can no longer add items to their shops. The shops only sell what they already
    /// contain.
    static bool ShopsTakeNewItems();

    // Handlers for the server's messages
    void OnItemListed(const ShopListingItem &listing);
    void OnItemTakenBack(int itemId);
    void OnOurListedItemGotPurchased(const PlayerShopItemGotPurchasedMessage &sale);

private:
    void RemoveSoldItems(int itemId, int amount);
    /// Counts the change, so that `LoadPlayerShop` discards data that was read before it.
    void OnShopChanged();

    std::optional<PlayerShopObject> shop;
    int changes = 0;
};
