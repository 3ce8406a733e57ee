#pragma once

#include <optional>

#include "messages/MarketRecords.h"
#include "screens/items/BaseInfoLogic.h"
#include "screens/market/ItemSuggestionPanel.h"

struct OfferListing {
    int ItemId = 0;
    int ItemAmount = 0;
    int ItemPrice = 0; ///< Gold per piece.
};

/// The form in which the player enters a new market offer. Raises an event when the player confirms it;
/// `PlayerMarketPage` then sends the offer.
class PlayerMarketOffer : public ViewModel
{
    VIEW_MODEL(PlayerMarketOffer)
    CHILD(ItemSuggestionPanel, suggestions, ItemSuggestionPanel::Lists::WhileInUse)
    WIDGET(searchHint) ///< Placeholder of the empty search field.
    WIDGET(item)       ///< Picture and name of the selected item, or a text that none is selected.
    WIDGET(itemInfo)
    WIDGET(priceInfo)
    WIDGET(guidePriceText)

    CONTROL(TextField, quantity)
    WIDGET(ownedAmount) ///< How many of the item the player owns. Only for sell offers.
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

    explicit PlayerMarketOffer(ViewModel *parent);

    bool IsBuyOffer() const { return isBuyOffer; }
    const Item *SelectedItem() const { return selectedItem; }

    /// Clears the form for a new buy offer.
    void SetupBuyOffer() { Setup(true); }
    void SetupSellOffer() { Setup(false); }
    /// Selects an item and requests its prices. The form stays disabled until they arrive. A price of 0 is
    /// replaced with the suggested price.
    void SelectItemAsync(const Item &item, int quantity, int price);

protected:
    void OnShown() override;

private:
    void SubscribeToButtons();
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
    void ConfirmUnusualPrice(const OfferListing &listing);
    void Confirm(const OfferListing &listing);
    void OnAbortButtonPressed();

    bool isBuyOffer = true;
    const Item *selectedItem = nullptr;
    int initialPrice = 0; ///< Price passed to `SelectItemAsync`, or 0.
    std::optional<GuidePriceResult> guideResult;
    bool priceRequestIsFinished = false; ///< Also true after a failure.
    ItemInfoLogic itemInfoLogic{itemInfo};
};
