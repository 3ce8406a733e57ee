#include "screens/market/PlayerMarketOffer.h"

#include <QPointer>

#include <algorithm>

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/inventory/InventoryLimits.h"
#include "data/market/OfferPricing.h"
#include "data/settings/SettingsDatabase.h"
#include "screens/market/OfferTexts.h"
#include "state/account/AccountAge.h"
#include "state/market/PlayerMarketApiManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using Markup::Localized;
using NumberFormat::Grouped;
using NumericExtensions::ToInt;

namespace
{
std::optional<int> ReadInt(const TextField &field)
{
    return NumberFormat::ReadInt(field.Text());
}

std::string PriceOrDash(int price)
{
    return price > 0 ? Grouped(price) : "-";
}
} // namespace

PlayerMarketOffer::PlayerMarketOffer(ViewModel *parent) : ViewModel(parent)
{
    SubscribeToButtons();
    WhileActive(suggestions.OnItemSelected, [this](const Item &item) { SelectItemAsync(item, 1, 0); });
    WhileActive(quantity.OnEdit, [this] { OnQuantityInputFieldModified(); });
    WhileActive(price.OnEdit, [this] { OnPriceInputFieldModified(); });
    KeepFresh([this] { Refresh(); }, PlayerInventory::OnInventoryUpdated);
}

void PlayerMarketOffer::SubscribeToButtons()
{
    for (const auto &[button, amount] :
         {std::pair(&minusTen, -10), {&minusOne, -1}, {&plusOne, 1}, {&plusTen, 10}})
        WhileActive(button->OnClick, [this, amount = amount] { OnQuantityIncrementButtonPressed(amount); });
    WhileActive(maximum.OnClick, [this] { OnMaxButtonPressed(); });
    WhileActive(decrementByFivePercentage.OnClick, [this] { ChangePrice(OfferPricing::LowerByFivePercent); });
    WhileActive(decrement.OnClick,
                [this] { ChangePrice([](int price) { return price < 2 ? price : price - 1; }); });
    WhileActive(guidePrice.OnClick, [this] { SetPrice(SuggestedPrice()); });
    WhileActive(increment.OnClick,
                [this] { ChangePrice([](int price) { return ToInt(double(price) + 1); }); });
    WhileActive(incrementByFivePercentage.OnClick, [this] { ChangePrice(OfferPricing::RaiseByFivePercent); });
    for (auto *submit : {&confirm.OnClick, &quantity.OnSubmit, &price.OnSubmit})
        WhileActive(*submit, [this] { OnConfirmButtonPressed(); });
    WhileActive(abort.OnClick, [this] { OnAbortButtonPressed(); });
}

void PlayerMarketOffer::Setup(bool isBuyOffer)
{
    this->isBuyOffer = isBuyOffer;
    selectedItem = nullptr;
    guideResult.reset();
    priceRequestIsFinished = false;
    suggestions.SetOwnedOnly(!isBuyOffer);
    suggestions.Reset();
    quantity.SetText("");
    price.SetText("");
    SetFieldsEnabled(false);
    if (IsActive())
        Refresh();
}

void PlayerMarketOffer::SelectItemAsync(const Item &item, int quantity, int price)
{
    selectedItem = &item;
    initialPrice = price;
    guideResult.reset();
    priceRequestIsFinished = false;
    SetFieldsEnabled(false);
    this->quantity.SetText(std::to_string(isBuyOffer ? quantity : std::min(quantity, OwnedAmount())));
    this->price.SetText("");
    CancelPreviousAndStart(FetchPrices());
    Refresh();
}

/// Requests the prices again if the form was hidden before they arrived.
void PlayerMarketOffer::OnShown()
{
    if (selectedItem && !priceRequestIsFinished)
        CancelPreviousAndStart(FetchPrices());
}

Routine<> PlayerMarketOffer::FetchPrices()
{
    const int itemId = selectedItem->ItemId;
    guideResult = co_await PlayerMarketApiManager::GetLatestPrices(itemId);
    if (!guideResult)
        Log::Error("Failed to get guide price for item: " + std::to_string(itemId));
    priceRequestIsFinished = true;
    price.SetText(std::to_string(initialPrice > 0 ? initialPrice : SuggestedPrice()));
    SetFieldsEnabled(true);
    Refresh();
    quantity.SetFocused(true);
}

void PlayerMarketOffer::SetFieldsEnabled(bool enabled)
{
    for (Widget *widget : std::initializer_list<Widget *>{
             &quantity, &minusTen, &minusOne, &plusOne, &plusTen, &maximum, &price,
             &decrementByFivePercentage, &decrement, &guidePrice, &increment, &incrementByFivePercentage})
        widget->SetInteractable(enabled);
}

int PlayerMarketOffer::OwnedAmount() const
{
    return selectedItem ? int(PlayerData::Instance().Inventory.GetItemAmount(*selectedItem)) : 0;
}

/// Returns the price at which the offer is completed immediately: the best offer of another player. If there
/// is none, returns the daily average.
int PlayerMarketOffer::SuggestedPrice() const
{
    if (!guideResult)
        return 0;
    const int best = isBuyOffer ? guideResult->LowestSellPrice : guideResult->HighestBuyPrice;
    return best > 0 ? best : guideResult->DailyAveragePrice;
}

void PlayerMarketOffer::Refresh()
{
    if (!isBuyOffer && selectedItem && OwnedAmount() == 0)
        return OnAbortButtonPressed(); // The player no longer owns the item.
    searchHint.SetMarkup(
        Localized(isBuyOffer ? "what_would_you_like_to_buy" : "what_would_you_like_to_sell"));
    abort.SetMarkup(Localized(isBuyOffer ? "abort_buy_offer" : "abort_sell_offer"));
    confirm.SetMarkup(Localized(isBuyOffer ? "confirm_buy_offer" : "confirm_sell_offer"));
    ownedGold.SetText(Grouped(PlayerData::Instance().Inventory.Gold()));
    ownedAmount.SetVisible(!isBuyOffer && selectedItem);
    ownedAmount.SetText(Grouped(OwnedAmount()));
    ShowItem();
    ShowGuidePrice();
    ShowTotal();
}

void PlayerMarketOffer::ShowItem()
{
    const bool isSelected = selectedItem;
    for (auto *widget : {&itemInfo, &priceInfo})
        widget->SetVisible(isSelected);
    confirm.SetInteractable(isSelected && priceRequestIsFinished);
    itemInfoLogic.Setup(true, itemInfo, selectedItem);
    if (isSelected)
        return OfferTexts::ShowItem(item, selectedItem->ItemId);
    item.SetIcon("");
    item.SetMarkup(Localized("waiting_for_offer"));
}

void PlayerMarketOffer::ShowGuidePrice()
{
    guidePriceText.SetVisible(selectedItem && priceRequestIsFinished);
    const auto prices = guideResult.value_or(GuidePriceResult());
    const auto volume = [&](float amount) {
        return guideResult ? NumericExtensions::ToKMB(amount) : std::string("-");
    };
    guidePriceText.SetMarkup(Localized(
        "guide_price_result_info", {PriceOrDash(prices.LowestSellPrice), volume(prices.LowestPriceVolume),
                                    PriceOrDash(prices.HighestBuyPrice), volume(prices.HighestPriceVolume),
                                    PriceOrDash(prices.DailyAveragePrice)}));
}

void PlayerMarketOffer::ShowTotal()
{
    const auto gold = TotalPrice();
    if (!selectedItem)
        return total.SetText("");
    if (!priceRequestIsFinished)
        return total.SetMarkup(Localized("loading"));
    if (!OfferPricing::IsValidTotal(gold))
        return total.SetMarkup(Localized("total_value", {Localized("invalid")}));
    const auto received = isBuyOffer ? std::nullopt : OfferPricing::PreviewAfterTax(gold);
    if (!received)
        return total.SetMarkup(Localized("total_value", {Grouped(gold)}));
    const auto tax = SettingsDatabase::SharedSettings().PlayerShopTaxPercentage;
    total.SetMarkup(
        Localized("total_value_with_tax", {Grouped(*received), Grouped(gold), NumberFormat::Plain(tax)}));
}

void PlayerMarketOffer::OnQuantityInputFieldModified()
{
    const auto amount = ReadInt(quantity);
    if (!amount)
        Log::Info("Can't parse quantity from input field");
    else if (!isBuyOffer && *amount > OwnedAmount())
        quantity.SetText(std::to_string(OwnedAmount()));
    ShowTotal();
}

void PlayerMarketOffer::OnPriceInputFieldModified()
{
    const auto gold = NumberFormat::Read(price.Text());
    const Decimal most(InventoryLimits::MaxStack());
    if (!gold) {
        Log::Info("Can't parse price from input field");
        if (!NumberFormat::IsUnfinished(price.Text()))
            price.Correct("0");
    } else if (*gold < Decimal(0)) {
        price.Correct("0");
    } else if (*gold > most) {
        price.SetText(most.ToText());
    }
    ShowTotal();
}

void PlayerMarketOffer::OnQuantityIncrementButtonPressed(int amount)
{
    if (const auto before = ReadInt(quantity))
        SetQuantity(std::int64_t(*before) + amount);
    else
        Log::Error("Couldn't parse quantity input field!");
}

void PlayerMarketOffer::OnMaxButtonPressed()
{
    if (!isBuyOffer)
        return SetQuantity(OwnedAmount());
    const auto gold = ReadInt(price);
    if (!gold || *gold == 0)
        return Popups::ShowLocalized("you_need_to_set_price_to_do_this");
    SetQuantity(PlayerData::Instance().Inventory.Gold() / *gold);
}

void PlayerMarketOffer::ChangePrice(int (*change)(int price))
{
    if (const auto before = ReadInt(price))
        SetPrice(change(*before));
    else
        Log::Error("Couldn't parse price input field!");
}

void PlayerMarketOffer::SetQuantity(std::int64_t amount)
{
    quantity.Change(std::to_string(ToInt(double(std::max<std::int64_t>(amount, 1)))));
}

void PlayerMarketOffer::SetPrice(int gold)
{
    price.Change(std::to_string(gold));
}

/// Returns the total price, or 0 if the quantity or the price is not a whole number.
std::int64_t PlayerMarketOffer::TotalPrice() const
{
    return std::int64_t(ReadInt(quantity).value_or(0)) * ReadInt(price).value_or(0);
}

void PlayerMarketOffer::OnConfirmButtonPressed()
{
    const auto gold = TotalPrice();
    if (!OfferPricing::IsValidTotal(gold))
        return Popups::ShowLocalized("invalid_price", {Grouped(InventoryLimits::MaxStack())});
    if (isBuyOffer && gold > PlayerData::Instance().Inventory.Gold())
        return Popups::ShowError("not_enough_gold");
    if (!selectedItem)
        return; // The player pressed Enter before selecting an item.
    if (isBuyOffer || AccountAge::CheckCanGiveAway(*selectedItem))
        ConfirmUnusualPrice({selectedItem->ItemId, *ReadInt(quantity), *ReadInt(price)});
}

void PlayerMarketOffer::ConfirmUnusualPrice(const OfferListing &listing)
{
    const auto isUnusual = isBuyOffer ? OfferPricing::IsExpensive : OfferPricing::IsCheap;
    if (!guideResult || !isUnusual(listing.ItemPrice, guideResult->DailyAveragePrice))
        return Confirm(listing);
    Popups::Ask(isBuyOffer ? "low_offer_buy_warning" : "low_offer_sell_warning",
                [form = QPointer(this), listing] {
                    if (form)
                        form->Confirm(listing);
                },
                {.actionKey = isBuyOffer ? "confirm_buy_offer" : "confirm_sell_offer"});
}

void PlayerMarketOffer::Confirm(const OfferListing &listing)
{
    isBuyOffer ? OnBuyOfferConfirmed(listing) : OnSellOfferConfirmed(listing);
}

void PlayerMarketOffer::OnAbortButtonPressed()
{
    selectedItem = nullptr;
    OnOfferCreationAborted();
}
