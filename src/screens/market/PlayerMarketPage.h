#pragma once

#include "screens/market/MarketFrontPage.h"
#include "screens/market/PlayerMarketOffer.h"
#include "screens/market/PlayerMarketSearch.h"
#include "ui/navigation/ContentPage.h"

/// The player market: its front page, the form for a new offer, and the search for prices, one at a time.
class PlayerMarketPage : public ContentPage
{
    SCREEN(PlayerMarketPage)
    CHILD(MarketFrontPage, front)
    CHILD(PlayerMarketOffer, offer)
    CHILD(PlayerMarketSearch, search)

public:
    explicit PlayerMarketPage(Screen *parent);

    void EnterMainPage() { Turn(front); }
    /// The form with everything filled in. A price of 0 becomes the best one. Says why not.
    void CreateSellOfferWithPreselectedItem(const Item &item, int amount, int price);
    void CreateBuyOfferWithPreselectedItem(const Item &item, int amount, int price);

protected:
    void OnShown() override;

private:
    void FollowFrontPage();
    void FollowOfferForm();
    void FollowSearch();

    void Turn(Screen &part);
    static bool CanCreateOffer(bool showErrorOnFalse);
    void OpenForm(bool isBuyOffer);
    void OpenSearch(Screen &previousPage, const Item *item);
    Routine<> OpenTradingHistory();

    Screen *pageBeforeSearch = &front;
    Subscriptions always; ///< also while another page is open
};
