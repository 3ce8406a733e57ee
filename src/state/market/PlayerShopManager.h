#pragma once

#include <optional>

#include "engine/Routine.h"
#include "messages/MarketRecords.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"
#include "state/market/TradingHistory.h"

/// The player's own shop, which sells to others whether he is there or not.
class PlayerShopManager : public SceneSingleton<PlayerShopManager>
{
public:
    /// It has been loaded, or something has come into it or left it.
    static inline Event<> OnLocalPlayerShopObjectUpdated;

    /// Of all that he trades in players' shops.
    TradingHistory History;

    /// Nothing until it has been loaded.
    const std::optional<PlayerShopObject> &LocalPlayerShopObject() const { return shop; }
    bool PlayerShopIsFull() const;
    /// Null for an item that is not in it.
    const ShopListingItem *FindListing(int itemId) const;
    /// A failure leaves it unloaded.
    static Routine<> LoadPlayerShop();
    /// In production they only sell what they still hold.
    static bool ShopsTakeNewItems();

    // What the server tells
    void OnItemListed(const ShopListingItem &listing);
    void OnItemTakenBack(int itemId);
    void OnOurListedItemGotPurchased(const PlayerShopItemGotPurchasedMessage &sale);

private:
    void TakeOut(int itemId, int amount);
    /// What the web tells now may be out of date already.
    void NoteChange();

    std::optional<PlayerShopObject> shop;
    int changes = 0;
};
