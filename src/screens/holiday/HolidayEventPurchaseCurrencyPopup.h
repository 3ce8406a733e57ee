#pragma once

#include "base/Decimal.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

struct HolidayEventData;
struct HolidayEventInfo;

/// Sells holiday currency for gold. The player enters the amount of gold in millions.
class HolidayEventPurchaseCurrencyPopup : public BaseHardPopup
{
    VIEW_MODEL(HolidayEventPurchaseCurrencyPopup)
    WIDGET(title)
    WIDGET(info)
    CONTROL(TextField, gold)
    WIDGET(receivedCurrency)
    WIDGET(purchase)

public:
    HolidayEventPurchaseCurrencyPopup();

    void Setup(const HolidayEventData &eventData, const HolidayEventInfo &eventInfo);

private:
    void ShowInfo();
    void OnGoldInputFieldValueChanged(const std::string &text);
    void OnPurchaseButtonPressed();
    void OnPurchaseConfirmed(const Decimal &coins);
    void Buy(int coins, int currencyAmount);

    const HolidayEventData *eventData = nullptr;
    const HolidayEventInfo *eventInfo = nullptr;
    Decimal goldAmountEntered; ///< The gold to spend, as a whole number. 0 if the text is not a number.
};
