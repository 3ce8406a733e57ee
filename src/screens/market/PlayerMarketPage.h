#pragma once

#include "screens/market/MarketFrontPage.h"
#include "screens/market/PlayerMarketOffer.h"
#include "screens/market/PlayerMarketSearch.h"
#include "ui/navigation/ContentPage.h"

/// The player market. Shows one of three parts: the front page, the form for a new offer, or the price
/// search.
class PlayerMarketPage : public ContentPage
{
    VIEW_MODEL(PlayerMarketPage)
    CHILD(MarketFrontPage, front)
    CHILD(PlayerMarketOffer, offer)
    CHILD(PlayerMarketSearch, search)

public:
    explicit PlayerMarketPage(ViewModel *parent);

    void EnterMainPage() { ShowPart(front); }
    /// Opens the form for a sell offer with all fields filled in. A price of 0 is replaced with the suggested
    /// price. Shows an error if the player cannot create the offer.
    void CreateSellOfferWithPreselectedItem(const Item &item, int amount, int price);
    void CreateBuyOfferWithPreselectedItem(const Item &item, int amount, int price);

protected:
    void OnShown() override;

private:
    void SubscribeToFrontPage();
    void SubscribeToOfferForm();
    void SubscribeToSearch();

    void ShowPart(ViewModel &part);
    static bool CanCreateOffer(bool showErrorOnFalse);
    void OpenForm(bool isBuyOffer);
    void OpenSearch(ViewModel &previousPage, const Item *item);
    Routine<> OpenTradingHistory();

    ViewModel *pageBeforeSearch = &front;
    Subscriptions subscriptions; ///< Active even while another page is open.
};
