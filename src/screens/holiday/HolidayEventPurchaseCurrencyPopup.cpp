#include "screens/holiday/HolidayEventPurchaseCurrencyPopup.h"

#include <limits>
#include <stdexcept>

#include "base/NumberFormat.h"
#include "data/holiday/HolidayEventRules.h"
#include "data/inventory/InventoryLimits.h"
#include "data/items/ItemDatabase.h"
#include "messages/HolidayMessages.h"
#include "screens/holiday/HolidayEventConfig.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using HolidayEventRules::ConvertGold;
using NumberFormat::Grouped;

HolidayEventPurchaseCurrencyPopup::HolidayEventPurchaseCurrencyPopup()
{
    KeepFresh([this] { ShowInfo(); }, PlayerInventory::OnInventoryUpdated);
    WhileActive(gold.OnEdit, [this](const std::string &text) { OnGoldInputFieldValueChanged(text); });
    WhileActive(gold.OnSubmit, [this] { OnPurchaseButtonPressed(); });
    WhileActive(purchase.OnClick, [this] { OnPurchaseButtonPressed(); });
}

void HolidayEventPurchaseCurrencyPopup::Setup(const HolidayEventData &eventData,
                                              const HolidayEventInfo &eventInfo)
{
    this->eventData = &eventData;
    this->eventInfo = &eventInfo;
    goldAmountEntered = 0;
    gold.SetText("");
    receivedCurrency.SetText("");
    Show();
}

void HolidayEventPurchaseCurrencyPopup::ShowInfo()
{
    const auto action = Markup::Localized(eventData->PurchaseCurrencyButtonLocalizationKey);
    title.SetMarkup(action);
    purchase.SetMarkup(action);
    receivedCurrency.SetIcon(eventData->CurrencySprite);
    info.SetMarkup(Markup::Localized("purchase_holiday_currency_with_gold_info",
                                     {eventData->GetCurrencyName(), Grouped(Inventory().Gold()),
                                      NumberFormat::Plain(HolidayEventRules::MinGoldSpent / 1e6),
                                      Grouped(HolidayEventRules::MinGoldSpent)}));
}

void HolidayEventPurchaseCurrencyPopup::OnGoldInputFieldValueChanged(const std::string &text)
{
    // Resets the amount first, because the previous amount must not remain if the new text is not a number.
    goldAmountEntered = 0;
    receivedCurrency.SetText("");
    try {
        const auto goldInMillions = NumberFormat::Read(text);
        if (!goldInMillions)
            return Log::Info("Gold parse failed");
        const auto coins = (*goldInMillions * Decimal(1'000'000)).Floor();
        receivedCurrency.SetText(Grouped(ConvertGold(*eventInfo, coins).Floor()));
        goldAmountEntered = coins;
    } catch (const std::overflow_error &) {
        Log::Info("Gold parse failed");
    }
}

void HolidayEventPurchaseCurrencyPopup::OnPurchaseButtonPressed()
{
    const auto coins = goldAmountEntered;
    if (coins < HolidayEventRules::MinGoldSpent)
        return Popups::ShowLocalized("invalid_amount");
    if (Decimal(Inventory().Gold()) < coins)
        return Popups::ShowError("not_enough_gold");
    if (!Inventory().CanAddItem(ItemDatabase::GetItem(eventInfo->CurrencyItemId), 1))
        return Popups::ShowError("inventory_is_full2");
    Popups::Ask(
        "purchase_holiday_currency_gold_confirmation",
        {Grouped(coins), Grouped(ConvertGold(*eventInfo, coins).Floor()), eventData->GetCurrencyName()},
        [this, coins] { OnPurchaseConfirmed(coins); },
        {.actionKey = std::string(eventData->PurchaseCurrencyButtonLocalizationKey)});
}

void HolidayEventPurchaseCurrencyPopup::OnPurchaseConfirmed(const Decimal &coins)
{
    Hide();
    const bool fits = coins <= std::numeric_limits<int>::max();
    const auto currencyAmount =
        fits ? HolidayEventRules::ConvertGoldToWholeUnits(*eventInfo, int(coins.ToInteger())) : std::nullopt;
    if (!currencyAmount)
        return Log::Error("So much holiday currency cannot be bought at once: for " + coins.ToText() +
                          " gold");
    if (*currencyAmount < 1)
        return Popups::ShowLocalized("invalid_amount");
    // Checks the gold again, because a task may have used it up while the confirmation dialog was open.
    if (Decimal(Inventory().Gold()) < coins)
        return Popups::ShowError("not_enough_gold");
    Buy(int(coins.ToInteger()), *currencyAmount);
}

/// Buys the currency. The items are exchanged immediately, because the server sends no response.
void HolidayEventPurchaseCurrencyPopup::Buy(int coins, int currencyAmount)
{
    const auto &currency = ItemDatabase::GetItem(eventInfo->CurrencyItemId);
    if (!Inventory().CanAddItem(currency, currencyAmount, true)) {
        if (Inventory().ContainsItem(currency) || !Inventory().IsFull())
            Popups::ShowError("cant_add_item_would_reach_cap", {Grouped(InventoryLimits::MaxGold())});
        return;
    }
    Inventory().Prediction.Predict(
        PurchaseHolidayCurrencyMessage{.GoldSpent = coins},
        ItemExchange{{ItemDatabase::GOLD_ITEM_ID, -coins}, {currency.ItemId, currencyAmount}});
    Popups::ShowSuccess("you_bought_x_y", {Grouped(currencyAmount), eventData->GetCurrencyName()});
}
