#include "state/market/MarketRows.h"

#include "messages/MarketMessages.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "state/market/PlayerMarket.h"
#include "state/market/PlayerShopRows.h"
#include "state/market/SendingRows.h"
#include "state/player/Achievements.h"
#include "ui/popups/Popups.h"

using MessageRows::Add;

/// Each books what the answer says, and only then tells the screens.
void RegisterMarketRows()
{
    RegisterSendingRows();
    RegisterPlayerShopRows();
    Add<PlayerMarketOrdersMessage>([](const auto &message) {
        PlayerMarket::Instance().OnOffersReceived(message);
        NetworkEvents::OnReceivePlayerMarketOrders(message);
    });
    Add<SellOfferCreatedConfirmationMessage>([](const auto &message) {
        Popups::HideLoading();
        PlayerMarket::Instance().OnCreated({.IsBuyOffer = false, .Record = message.MarketOffer});
        NetworkEvents::OnSellOfferCreationConfirmed(message);
        Achievements::Unlock(AchievementType::ListItemForSale);
    });
    Add<BuyOfferCreatedConfirmationMessage>([](const auto &message) {
        Popups::HideLoading();
        PlayerMarket::Instance().OnCreated({.IsBuyOffer = true, .Record = message.MarketOffer});
        NetworkEvents::OnBuyOfferCreationConfirmed(message);
    });
    Add<CancelSellOfferMessage>([](const auto &message) {
        Popups::HideLoading();
        PlayerMarket::Instance().OnCancelled(message.DocumentId);
        NetworkEvents::OnSellOfferCancelled(message);
    });
    Add<CancelBuyOfferMessage>([](const auto &message) {
        Popups::HideLoading();
        PlayerMarket::Instance().OnCancelled(message.DocumentId);
        NetworkEvents::OnBuyOfferCancelled(message);
    });
    Add<UpdatePlayerMarketOfferMessage>([](const auto &message) {
        PlayerMarket::Instance().OnUpdated(message.Offer);
        NetworkEvents::OnPlayerMarketOfferUpdated(message);
    });
    Add<PlayerMarketOfferItemsClaimedMessage>([](const auto &message) {
        Popups::HideLoading();
        PlayerMarket::Instance().OnClaimed({message.IsBuyOffer, message.MarketOffer});
        NetworkEvents::OnPlayerMarketOfferItemsClaimed(message);
    });
    Add<PlayerMarketCollectAllOffersMessage>([](const auto &message) {
        Popups::HideLoading();
        PlayerMarket::Instance().OnAllCollected();
        NetworkEvents::OnPlayerMarketCollectAllOffers(message);
    });
}
