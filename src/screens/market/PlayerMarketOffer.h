#pragma once

#include <optional>

#include "messages/MarketRecords.h"
#include "screens/items/BaseInfoLogic.h"
#include "screens/market/ItemSuggestionPanel.h"

struct OfferListing {
    int ItemId = 0;
    int ItemAmount = 0;
    int ItemPrice = 0; ///< of one piece
};

/// The form for a new offer. It hands the finished one on, and sends nothing itself.
class PlayerMarketOffer : public Screen
{
    SCREEN(PlayerMarketOffer)
    CHILD(ItemSuggestionPanel, suggestions, ItemSuggestionPanel::Lists::WhileInUse)
    WIDGET(searchHint) ///< stands in the empty search field
    WIDGET(item)       ///< its picture and name, or that none is chosen yet
    WIDGET(itemInfo)
    WIDGET(priceInfo)
    WIDGET(guidePriceText)

    CONTROL(TextField, quantity)
    WIDGET(ownedAmount) ///< of what is to be sold
    WIDGET(minusTen)
    WIDGET(minusOne)
    WIDGET(plusOne)
    WIDGET(plusTen)
    WIDGET(maximum)

    CONTROL(TextField, price)
    WIDGET(ownedGold)
    WIDGET(decrementByFivePercentage)
    WIDGET(decrement)
    WIDGET(guidePrice)
    WIDGET(increment)
    WIDGET(incrementByFivePercentage)

    WIDGET(total)
    WIDGET(abort)
    WIDGET(confirm)

public:
    Event<> OnOfferCreationAborted;
    Event<const OfferListing &> OnBuyOfferConfirmed;
    Event<const OfferListing &> OnSellOfferConfirmed;

    explicit PlayerMarketOffer(Screen *parent);

    bool IsBuyOffer() const { return isBuyOffer; }
    const Item *SelectedItem() const { return selectedItem; }

    /// Both begin anew.
    void SetupBuyOffer() { Setup(true); }
    void SetupSellOffer() { Setup(false); }
    /// Fields and buttons wait for the item's prices. A price of 0 becomes the one that the market suggests.
    void SelectItemAsync(const Item &item, int quantity, int price);

protected:
    void OnShown() override;

private:
    void FollowButtons();
    void Setup(bool isBuyOffer);
    Routine<> FetchPrices();
    void SetFieldsEnabled(bool enabled);
    int OwnedAmount() const;
    int SuggestedPrice() const;

    void Refresh();
    void ShowItem();
    void ShowGuidePrice();
    void ShowTotal();

    void OnQuantityInputFieldModified();
    void OnPriceInputFieldModified();
    void OnQuantityIncrementButtonPressed(int amount);
    void OnMaxButtonPressed();
    void ChangePrice(int (*change)(int price));
    void SetQuantity(std::int64_t amount);
    void SetPrice(int gold);
    std::int64_t TotalPrice() const;

    void OnConfirmButtonPressed();
    void AskIfPriceIsOdd(const OfferListing &listing);
    void Confirm(const OfferListing &listing);
    void OnAbortButtonPressed();

    bool isBuyOffer = true;
    const Item *selectedItem = nullptr;
    int wantedPrice = 0; ///< as it was given with the item
    std::optional<GuidePriceResult> guideResult;
    bool guideIsKnown = false; ///< the prices have come, or cannot
    ItemInfoLogic itemInfoLogic{itemInfo};
};
