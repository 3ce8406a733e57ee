#pragma once

#include "data/market/MarketOffers.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

/// The player's own market offers, in sync with the server. Items and gold change only when the server has
/// confirmed a request.
class PlayerMarket : public SceneSingleton<PlayerMarket>
{
public:
    /// Raised when an offer is added, changed or removed.
    static inline Event<> OnOffersChanged;
    /// Raised when the player has collected everything from a finished offer. Not raised if nothing of the
    /// offer was traded.
    static inline Event<const PlayerOffer &> OnTradeFinished;

    PlayerMarket();

    const MarketOffers &Offers() const { return offers; }
    /// Whether the server has sent the player's offers. The player can create new offers only after that.
    bool InitialOfferQueryDone() const { return initialOfferQueryDone; }
    /// Whether the player's offers are still missing. Always false for players who cannot trade.
    bool IsWaitingForOffers() const;
    /// Requests the player's offers if the server has not sent them yet. Call it before showing the offers.
    void RequestOffers() const;
    static bool HasSpaceFor(const ItemStack &stack);
    /// Whether everything that the player can collect from the offer fits into the inventory.
    static bool HasSpaceFor(const PlayerOffer &offer);

    // Handlers for the server's messages
    void OnOffersReceived(const PlayerMarketOrdersMessage &message);
    void OnCreated(const PlayerOffer &offer);
    void OnCancelled(const std::string &id);
    void OnUpdated(MarketOfferNetwork record);
    void OnClaimed(const PlayerOffer &claimed);
    void OnAllCollected();

private:
    static void AddToInventory(const PlayerOffer &offer);
    static void RaiseEventIfFinished(const PlayerOffer &offer);

    MarketOffers offers;
    bool initialOfferQueryDone = false;
};
