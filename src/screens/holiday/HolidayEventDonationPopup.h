/*
 * Declares a popup that is opened through `Setup`, which stores the event before showing it, since
 * the texts and checks read both pointers.
 */
#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

struct HolidayEventData;
struct HolidayEventInfo;

/// Lets the player donate holiday currency to the event.
class HolidayEventDonationPopup : public BaseHardPopup
{
    VIEW_MODEL(HolidayEventDonationPopup)
    WIDGET(title)
    WIDGET(ownedCurrency)
    CONTROL(TextField, amount)
    WIDGET(donate)

public:
    HolidayEventDonationPopup();

    void Setup(const HolidayEventData &eventData, const HolidayEventInfo &eventInfo);

private:
    void ShowOwned();
    void OnInputFieldValueChanged(const std::string &text);
    void OnDonateButtonPressed();

    // Neither object is owned, so both must outlive their use here.
    const HolidayEventData *eventData = nullptr;
    const HolidayEventInfo *eventInfo = nullptr;
};
