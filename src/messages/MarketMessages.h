/*
 * Defines the JSON messages for three ways of trading: market offers, player shops, and items sent
 * directly to another player. Requests and answers are separate types with their own numbers, and
 * nothing in them links an answer to a particular request. Market requests name an existing offer
 * by `DocumentId`, while the answers carry the whole `MarketOfferNetwork`. Items in the withdrawal
 * box are named by item id and sender instead.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "messages/NetworkMessage.h"
#include "messages/PayloadRecords.h"

/// Messages for trading between players.

// Market offers

struct CreateSellOfferMessage : GameMessage<303> {
    int ItemId = 0;
    int Amount = 0;
    int Price = 0;
};

struct SellOfferCreatedConfirmationMessage : GameMessage<307> {
    MarketOfferNetwork MarketOffer;
};

struct CreateBuyOfferMessage : GameMessage<305> {
    int ItemId = 0;
    int Amount = 0;
    int Price = 0;
};

struct BuyOfferCreatedConfirmationMessage : GameMessage<308> {
    MarketOfferNetwork MarketOffer;
};

struct RequestPlayerMarketOrdersMessage : GameMessage<309> {
};

struct PlayerMarketOrdersMessage : GameMessage<310> {
    // `MarketOfferNetwork` has no member for buying or selling in its record, so the side of an
    // offer is known only from the list that holds it.
    std::vector<MarketOfferNetwork> SellOffers;
    std::vector<MarketOfferNetwork> BuyOffers;
};

struct UpdatePlayerMarketOfferMessage : GameMessage<313> {
    // Called `Offer` here but `MarketOffer` in the confirmations. These names are JSON keys, so
    // they cannot be unified on one side alone.
    MarketOfferNetwork Offer;
};

struct ClaimPlayerMarketOrderItemsMessage : GameMessage<311> {
    std::string DocumentId;
    // False is not sent, so a claim without this member concerns a sell offer.
    bool IsBuyOffer = false;
};

struct PlayerMarketOfferItemsClaimedMessage : GameMessage<312> {
    MarketOfferNetwork MarketOffer;
    bool IsBuyOffer = false;
};

struct PlayerMarketCollectAllOffersMessage : GameMessage<314> {
};

// Selling and buying have separate cancel messages, so no `IsBuyOffer` is needed as it is for
// claims.
struct CancelSellOfferMessage : GameMessage<304> {
    std::string DocumentId;
};

struct CancelBuyOfferMessage : GameMessage<306> {
    std::string DocumentId;
};

// Player shops

struct AddItemToPlayerShopMessage : GameMessage<89> {
    ShopListingItem ListedItem;
};

struct RemovePlayerShopItemMessage : GameMessage<93> {
    int ItemId = 0;
};

struct PurchasePlayerShopItemMessage : GameMessage<90> {
    std::string ShopOwnerName;
    int ItemAmount = 0;
    int ItemId = 0;
    int ItemPrice = 0;
};

struct PurchasePlayerShopItemResponseMessage : GameMessage<91> {
    // A response without this member reads as a failed purchase.
    bool Success = false;
    int ItemId = 0;
    int ItemAmount = 0;
    int Price = 0;
    std::string ShopOwnerName;
};

struct PlayerShopItemGotPurchasedMessage : GameMessage<92> {
    int ItemId = 0;
    int ItemAmount = 0;
    int Price = 0;
    std::string PurchasingPlayerName;
};

// Items sent to other players. The recipient gets them in the withdrawal box.

struct SendItemToPlayerMessage : GameMessage<139> {
    int ItemId = 0;
    int ItemAmount = 0;
    // `std::optional` keeps "not set yet" apart from an empty name.
    std::optional<std::string> UserSendingItem; ///< set by the server
    std::string UserReceivingItem;
};

struct RequestWithdrawableItemsFromPlayersMessage : GameMessage<328> {
};

struct ReceiveWithdrawableItemsFromPlayersMessage : GameMessage<329> {
    // The elements have no `Sender` member, unlike those in `ReceiveItemWithdrawalBoxInfoMessage`,
    // so the map key must not be dropped.
    OrderedMap<std::string, std::vector<ItemIdItemAmountNoSender>> Items;
};

struct RequestItemWithdrawalBoxInfoMessage : GameMessage<286> {
};

struct ReceiveItemWithdrawalBoxInfoMessage : GameMessage<287> {
    OrderedMap<std::string, std::vector<ItemIdItemAmount>> Items;
};

struct ClaimItemFromWithdrawalBoxMessage : GameMessage<288> {
    int ItemId = 0;
    // Needed besides the item id, because several players can send the same item.
    std::string Sender;
};

// Does not say which item was claimed, so the client has to remember its request.
struct ClaimedItemFromWithdrawalBoxMessage : GameMessage<292> {
};

struct ClaimAllItemsByPlayerFromWithdrawalBoxMessage : GameMessage<289> {
    std::string Sender;
};

struct ClaimedAllItemsByPlayerFromWithdrawalBoxMessage : GameMessage<293> {
};
struct ClaimAllItemsFromWithdrawalBoxMessage : GameMessage<290> {
};

struct ClaimedAllItemsFromWithdrawalBoxMessage : GameMessage<294> {
    // Unlike the confirmations for one item or one sender, this one lists what was claimed.
    std::vector<ItemIdItemAmount> Items;
};

struct DiscardItemFromWithdrawalBoxMessage : GameMessage<291> {
    int ItemId = 0;
    std::string Sender;
};

struct DiscardedItemFromWithdrawalBoxMessage : GameMessage<299> {
    int ItemId = 0;
    std::string Sender;
};
