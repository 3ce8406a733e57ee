#pragma once

#include "data/Enums.h"
#include "engine/RoutineSlot.h"
#include "screens/menu/HeaderButton.h"

struct DonateCurrencyToHolidayEventMessage;
struct HolidayEventData;

/// Stands in the header while a holiday event is active, leads to it, and tells when one begins or ends.
class HolidayEventGameManager : public HeaderButton
{
public:
    explicit HolidayEventGameManager(Screen *parent);

private:
    Routine<> EventCheckerRoutine();
    void Check();
    /// Answers the look of the event; null without an event, and for one that has none.
    const HolidayEventData *ShowButton(HolidayEvent type);
    void OnHolidayEventButtonPressed();
    static void OnDonationConfirmed(const DonateCurrencyToHolidayEventMessage &donation);

    bool wasActiveAtLastCheck = true;
    bool wasActiveThisSession = false;
    RoutineSlot checking;
    Subscriptions subscriptions;
};
