/*
 * Connects market messages to the player's offers and inventory in PlayerMarket, then to the
 * listeners of NetworkEvents. The order within a row matters: listeners that read PlayerMarket
 * during the event find the new state, not the one before the message. Creation and claim rows
 * also pass on whether the offer buys or sells, while cancellations and updates find the offer by
 * its ID.
 */
#include "state/Rows.h"

#include "messages/MarketMessages.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "state/account/Achievements.h"
#include "state/market/PlayerMarket.h"

using MessageRows::Add;
using MessageRows::AddAnswer;

/// Each books what the answer says, and only then tells the screens.
void RegisterMarketRows()
{
    Add<PlayerMarketOrdersMessage>([](const auto &message) {
        PlayerMarket::Instance().OnOffersReceived(message);
        NetworkEvents::OnReceivePlayerMarketOrders(message);
    });
    AddAnswer<SellOfferCreatedConfirmationMessage>([](const auto &message) {
        PlayerMarket::Instance().OnCreated({.IsBuyOffer = false, .Record = message.MarketOffer});
        NetworkEvents::OnSellOfferCreationConfirmed(message);
        // Only sell offers count for this achievement, and only once the server has confirmed
        // them.
        Achievements::Unlock(AchievementType::ListItemForSale);
    });
    AddAnswer<BuyOfferCreatedConfirmationMessage>([](const auto &message) {
        PlayerMarket::Instance().OnCreated({.IsBuyOffer = true, .Record = message.MarketOffer});
        NetworkEvents::OnBuyOfferCreationConfirmed(message);
    });
    AddAnswer<CancelSellOfferMessage>([](const auto &message) {
        PlayerMarket::Instance().OnCancelled(message.DocumentId);
        NetworkEvents::OnSellOfferCancelled(message);
    });
    AddAnswer<CancelBuyOfferMessage>([](const auto &message) {
        PlayerMarket::Instance().OnCancelled(message.DocumentId);
        NetworkEvents::OnBuyOfferCancelled(message);
    });
    Add<UpdatePlayerMarketOfferMessage>([](const auto &message) {
        PlayerMarket::Instance().OnUpdated(message.Offer);
        NetworkEvents::OnPlayerMarketOfferUpdated(message);
    });
    // The flag and the offer form a PlayerOffer. Its items and gold are added even if the offer is
    // not in the local list.
    AddAnswer<PlayerMarketOfferItemsClaimedMessage>([](const auto &message) {
        PlayerMarket::Instance().OnClaimed({message.IsBuyOffer, message.MarketOffer});
        NetworkEvents::OnPlayerMarketOfferItemsClaimed(message);
    });
    // Nothing in the message is booked: OnAllCollected goes through the local offers and pays out
    // those that fit into the inventory.
    AddAnswer<PlayerMarketCollectAllOffersMessage>([](const auto &message) {
        PlayerMarket::Instance().OnAllCollected();
        NetworkEvents::OnPlayerMarketCollectAllOffers(message);
    });
}
