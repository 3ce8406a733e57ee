#pragma once

#include "data/market/MarketOffers.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

/// The player's own offers on the market, in step with the server. Nothing is taken from him, and nothing
/// reaches him, before the server has said so; it may say so at any time, whatever he looks at by then.
class PlayerMarket : public SceneSingleton<PlayerMarket>
{
public:
    /// Any of them has come, changed or gone.
    static inline Event<> OnOffersChanged;
    /// One that had traded anything was collected for the last time.
    static inline Event<const OwnOffer &> OnTradeFinished;

    PlayerMarket();

    const MarketOffers &Offers() const { return offers; }
    /// From the first list of the server on. Only then can the player add to it.
    bool InitialOfferQueryDone() const { return initialOfferQueryDone; }
    /// That list is still to come. It never does for a player who may not trade.
    bool IsWaitingForOffers() const;
    /// Whoever shows the offers calls this first. The server is asked until it has answered.
    void RequestOffers() const;
    static bool HasRoomFor(const ItemStack &stack);
    /// For all that waits in the offer.
    static bool HasRoomFor(const OwnOffer &offer);

    // The server's answers
    void OnOffersReceived(const PlayerMarketOrdersMessage &message);
    void OnCreated(const OwnOffer &offer);
    void OnCancelled(const std::string &id);
    void OnUpdated(MarketOfferNetwork record);
    void OnClaimed(const OwnOffer &claimed);
    void OnAllCollected();

private:
    static void Take(const OwnOffer &offer);
    static void NoteIfFinished(const OwnOffer &offer);

    MarketOffers offers;
    bool initialOfferQueryDone = false;
};
