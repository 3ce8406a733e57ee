#pragma once

#include "screens/market/MarketFrontPage.h"
#include "screens/market/PlayerMarketOffer.h"
#include "screens/market/PlayerMarketSearch.h"
#include "ui/navigation/ContentPage.h"

/// The player market. Shows one of three parts: the front page, the form for a new offer, or the price
/// search.
class PlayerMarketPage : public ContentPage
{
    SCREEN(PlayerMarketPage)
    CHILD(MarketFrontPage, front)
    CHILD(PlayerMarketOffer, offer)
    CHILD(PlayerMarketSearch, search)

public:
    explicit PlayerMarketPage(Screen *parent);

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

    void ShowPart(Screen &part);
    static bool CanCreateOffer(bool showErrorOnFalse);
    void OpenForm(bool isBuyOffer);
    void OpenSearch(Screen &previousPage, const Item *item);
    Routine<> OpenTradingHistory();

    Screen *pageBeforeSearch = &front;
    Subscriptions subscriptions; ///< Active even while another page is open.
};
