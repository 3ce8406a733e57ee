#pragma once

#include "data/market/MarketOffers.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

/// The player's own market offers, in sync with the server. Items and gold are exchanged only when the server
/// has confirmed it, even if the player has opened another page.
class PlayerMarket : public SceneSingleton<PlayerMarket>
{
public:
    /// Raised when an offer was added, changed or removed.
    static inline Event<> OnOffersChanged;
    /// Raised when the player has collected the last items or gold of a finished offer that has traded
    /// something.
    static inline Event<const OwnOffer &> OnTradeFinished;

    PlayerMarket();

    const MarketOffers &Offers() const { return offers; }
    /// Whether the server has sent the list of offers. The player cannot create offers before that.
    bool InitialOfferQueryDone() const { return initialOfferQueryDone; }
    /// Whether the list of offers has not arrived yet. Always false for players who may not trade.
    bool IsWaitingForOffers() const;
    /// Requests the list of offers if it has not arrived yet. Call it before showing the offers.
    void RequestOffers() const;
    static bool HasRoomFor(const ItemStack &stack);
    /// Whether the inventory has space for everything that can be collected from the offer.
    static bool HasRoomFor(const OwnOffer &offer);

    // Handlers for the server's messages
    void OnOffersReceived(const PlayerMarketOrdersMessage &message);
    void OnCreated(const OwnOffer &offer);
    void OnCancelled(const std::string &id);
    void OnUpdated(MarketOfferNetwork record);
    void OnClaimed(const OwnOffer &claimed);
    void OnAllCollected();

private:
    static void AddToInventory(const OwnOffer &offer);
    static void RaiseEventIfFinished(const OwnOffer &offer);

    MarketOffers offers;
    bool initialOfferQueryDone = false;
};
