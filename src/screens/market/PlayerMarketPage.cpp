#include "screens/market/PlayerMarketPage.h"

#include "data/settings/SettingsDatabase.h"
#include "messages/MarketMessages.h"
#include "screens/items/ItemActions.h"
#include "screens/market/MarketAccess.h"
#include "screens/market/TradingHistoryPopup.h"
#include "screens/market/ViewPlayerMarketOfferPopup.h"
#include "session/NetworkClient.h"
#include "state/market/PlayerMarket.h"
#include "state/market/PlayerMarketApiManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

PlayerMarketPage::PlayerMarketPage(ViewModel *parent) : ContentPage(parent, Content::PlayerMarket)
{
    ShowSidePanel = false;
    EnterMainPage();
    SubscribeToFrontPage();
    SubscribeToOfferForm();
    SubscribeToSearch();
}

void PlayerMarketPage::OnShown()
{
    PlayerMarket::Instance().RequestOffers();
}

void PlayerMarketPage::SubscribeToFrontPage()
{
    const auto openForm = [this](bool isBuyOffer) {
        if (!CanCreateOffer(true))
            return;
        OpenForm(isBuyOffer);
        offer.suggestions.query.SetFocused(true);
    };
    WhileActive(front.createBuyOffer.OnClick, [openForm] { openForm(true); });
    WhileActive(front.createSellOffer.OnClick, [openForm] { openForm(false); });
    WhileActive(front.search.OnClick, [this] {
        OpenSearch(front, nullptr);
        search.suggestions.query.SetFocused(true);
    });
    WhileActive(front.OnHotItemPressed,
                [this](int itemId) { OpenSearch(front, ItemDatabase::FindItem(itemId)); });
    WhileActive(front.tradingHistory.OnClick, [this] { CancelPreviousAndStart(OpenTradingHistory()); });
}

void PlayerMarketPage::SubscribeToOfferForm()
{
    WhileActive(offer.OnOfferCreationAborted, [this] { EnterMainPage(); });
    WhileActive(offer.priceInfo.OnClick, [this] { OpenSearch(offer, offer.SelectedItem()); });
    subscriptions.Subscribe(offer.OnBuyOfferConfirmed, [](const OfferListing &listing) {
        const auto send = [listing] {
            NetworkClient::SendAndWait(CreateBuyOfferMessage{
                .ItemId = listing.ItemId, .Amount = listing.ItemAmount, .Price = listing.ItemPrice});
        };
        if (listing.ItemId == SettingsDatabase::SharedSettings().PremiumPermanentItemId)
            Popups::Ask("premium_player_shop_purchase_confirmation", send,
                        {.actionKey = "confirm_buy_offer"});
        else
            send();
    });
    subscriptions.Subscribe(offer.OnSellOfferConfirmed, [](const OfferListing &listing) {
        const auto &item = ItemDatabase::GetItem(listing.ItemId);
        if (const int left = ItemActions::LimitToOwned(item, listing.ItemAmount))
            NetworkClient::SendAndWait(
                CreateSellOfferMessage{.ItemId = listing.ItemId, .Amount = left, .Price = listing.ItemPrice});
    });
    subscriptions.Subscribe(NetworkEvents::OnBuyOfferCreationConfirmed, [this] { EnterMainPage(); });
    subscriptions.Subscribe(NetworkEvents::OnSellOfferCreationConfirmed, [this] { EnterMainPage(); });
    const auto showCancelledOffer = [](const auto &cancelled) {
        // The offer has already been removed if nothing is left to collect.
        if (PlayerMarket::Instance().Offers().Find(cancelled.DocumentId))
            Popups::Open<ViewPlayerMarketOfferPopup>(cancelled.DocumentId);
    };
    subscriptions.Subscribe(NetworkEvents::OnBuyOfferCancelled, showCancelledOffer);
    subscriptions.Subscribe(NetworkEvents::OnSellOfferCancelled, showCancelledOffer);
}

/// A click on another player's buying price opens a sell offer. A click on a selling price opens a buy offer.
void PlayerMarketPage::SubscribeToSearch()
{
    WhileActive(search.back.OnClick, [this] { ShowPart(*pageBeforeSearch); });
    WhileActive(search.OnPriceChosen, [this](const Item &item, int price, bool othersBuy) {
        othersBuy ? CreateSellOfferWithPreselectedItem(item, 1, price)
                  : CreateBuyOfferWithPreselectedItem(item, 1, price);
    });
}

void PlayerMarketPage::CreateSellOfferWithPreselectedItem(const Item &item, int amount, int price)
{
    if (!PlayerData::Instance().Inventory.ContainsItem(item))
        return Popups::ShowError("cant_create_sell_offer_because_item_not_owned");
    if (!CanCreateOffer(false))
        return;
    OpenForm(false);
    offer.SelectItemAsync(item, amount, price);
}

void PlayerMarketPage::CreateBuyOfferWithPreselectedItem(const Item &item, int amount, int price)
{
    if (!CanCreateOffer(false))
        return;
    OpenForm(true);
    offer.SelectItemAsync(item, amount, price);
}

void PlayerMarketPage::ShowPart(ViewModel &part)
{
    for (ViewModel *otherPart : std::initializer_list<ViewModel *>{&front, &offer, &search})
        if (otherPart != &part)
            otherPart->SetActive(false);
    part.SetActive(true);
}

bool PlayerMarketPage::CanCreateOffer(bool showErrorOnFalse)
{
    if (!MarketAccess::IsGranted())
        return false;
    const bool isFull = PlayerMarket::Instance().Offers().IsFull();
    if (isFull && showErrorOnFalse)
        Popups::ShowError("max_offers_reached", {MarketOffers::OfferSlotCount()});
    return !isFull;
}

void PlayerMarketPage::OpenForm(bool isBuyOffer)
{
    isBuyOffer ? offer.SetupBuyOffer() : offer.SetupSellOffer();
    ShowPart(offer);
}

void PlayerMarketPage::OpenSearch(ViewModel &previousPage, const Item *item)
{
    pageBeforeSearch = &previousPage;
    ShowPart(search);
    search.Setup(item);
}

/// Opens the list of past trades. Requests them first if necessary.
Routine<> PlayerMarketPage::OpenTradingHistory()
{
    if (PlayerData::Instance().GameMode != GameMode::Default) {
        Popups::ShowError("cant_do_that_in_ironman");
        co_return;
    }
    auto &history = *PopupManager::Instance().GetPopup<TradingHistoryPopup>();
    if (!history.HasReceivedTrades()) {
        Popups::ShowLoading();
        const auto trades =
            co_await PlayerMarketApiManager::GetPlayerTradeHistoryAsync(PlayerData::Instance().Username);
        if (trades.HasFailed)
            co_return Popups::ShowError("api_communication_failed");
        history.Fill(trades.value_or(std::vector<FinalizedTradeRecordResult>()));
        if (!trades || trades->empty())
            co_return Popups::ShowLocalized("no_trade_history_found");
    }
    Popups::Open<TradingHistoryPopup>();
}
