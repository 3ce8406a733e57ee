#pragma once

#include <optional>
#include <vector>

#include "engine/Routine.h"
#include "messages/MarketRecords.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"
#include "state/market/TradedItemObject.h"

/// The player's own shop, which sells to others whether he is there or not, and what he has bought and sold
/// in players' shops.
class PlayerShopManager : public SceneSingleton<PlayerShopManager>
{
public:
    /// It has been loaded, or something has come into it or left it.
    static inline Event<> OnLocalPlayerShopObjectUpdated;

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

    // The trading history: the last trades of each account of this device, in a file of its own
    static constexpr size_t MostTrades = 1000;
    void LoadTradingHistoryItems();
    void AddItemToTradingHistory(TradedItemObject trade) { SetTradingHistory({std::move(trade)}); }
    /// Appends them all.
    void SetTradingHistory(const std::vector<TradedItemObject> &trades);
    /// The oldest first.
    const std::vector<TradedItemObject> &SessionTradingHistoryItems() const { return history; }
    /// Inside the game's own folder.
    static std::string GetFilePath();

private:
    void TakeOut(int itemId, int amount);
    /// What the web tells now may be out of date already.
    void NoteChange();
    void SaveTradingHistoryItems() const;

    std::optional<PlayerShopObject> shop;
    int changes = 0;
    std::vector<TradedItemObject> history;
};
