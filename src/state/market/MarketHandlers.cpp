/*
 * Routes the server's market messages to PlayerMarket, which books them in the offers and the
 * inventory, and passes the same messages on through NetworkEvents. Buy and sell offers have
 * separate messages but share the booking methods, so the handlers supply the side where it
 * matters. If booking throws, the rest of that handler does not run.
 */
#include "state/RegisterMessageHandlers.h"

#include "messages/MarketMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "state/account/Achievements.h"
#include "state/market/PlayerMarket.h"

using MessageHandlers::Add;
using MessageHandlers::AddResponseHandler;

/// Registers the handlers for the market. Each one first updates the player's data and then raises an event
/// for the interface.
void RegisterMarketHandlers()
{
    // By the time the event is raised, IsWaitingForOffers is already false.
    Add<PlayerMarketOrdersMessage>([](const auto &message) {
        PlayerMarket::Instance().OnOffersReceived(message);
        NetworkEvents::OnReceivePlayerMarketOrders(message);
    });
    // Booking a sell offer takes the full amount out of the inventory: offering 50 items removes
    // 50 at once.
    AddResponseHandler<SellOfferCreatedConfirmationMessage>([](const auto &message) {
        PlayerMarket::Instance().OnCreated({.IsBuyOffer = false, .Record = message.MarketOffer});
        NetworkEvents::OnSellOfferCreationConfirmed(message);
        Achievements::Unlock(AchievementType::ListItemForSale);
    });
    // Booking a buy offer removes the gold for the whole amount: 200 items at 15 gold each cost
    // 3,000.
    AddResponseHandler<BuyOfferCreatedConfirmationMessage>([](const auto &message) {
        PlayerMarket::Instance().OnCreated({.IsBuyOffer = true, .Record = message.MarketOffer});
        NetworkEvents::OnBuyOfferCreationConfirmed(message);
    });
    // The ID alone identifies the offer. An unknown ID is only logged, and the event still
    // follows.
    AddResponseHandler<CancelSellOfferMessage>([](const auto &message) {
        PlayerMarket::Instance().OnCancelled(message.DocumentId);
        NetworkEvents::OnSellOfferCancelled(message);
    });
    AddResponseHandler<CancelBuyOfferMessage>([](const auto &message) {
        PlayerMarket::Instance().OnCancelled(message.DocumentId);
        NetworkEvents::OnBuyOfferCancelled(message);
    });
    // OnUpdated works on a copy of the offer. If it fills in a missing OriginalFullAmount, the
    // event still carries the message as received.
    Add<UpdatePlayerMarketOfferMessage>([](const auto &message) {
        PlayerMarket::Instance().OnUpdated(message.Offer);
        NetworkEvents::OnPlayerMarketOfferUpdated(message);
    });
    AddResponseHandler<PlayerMarketOfferItemsClaimedMessage>([](const auto &message) {
        PlayerMarket::Instance().OnClaimed({message.IsBuyOffer, message.MarketOffer});
        NetworkEvents::OnPlayerMarketOfferItemsClaimed(message);
    });
    AddResponseHandler<PlayerMarketCollectAllOffersMessage>([](const auto &message) {
        PlayerMarket::Instance().OnAllCollected();
        NetworkEvents::OnPlayerMarketCollectAllOffers(message);
    });
}
