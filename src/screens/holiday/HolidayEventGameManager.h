#pragma once

#include "data/Enums.h"
#include "engine/SingleRoutine.h"
#include "screens/menu/HeaderButton.h"

struct DonateCurrencyToHolidayEventMessage;
struct HolidayEventData;

/// Manages the holiday events in the game: a header button that opens the active event, and a message when an
/// event starts or ends.
class HolidayEventGameManager : public HeaderButton
{
public:
    explicit HolidayEventGameManager(ViewModel *parent);

private:
    Routine<> EventCheckerRoutine();
    void Check();
    /// Shows the button for the event. Returns the event's data, or `nullptr` if there is none.
    const HolidayEventData *ShowButtonAndGetData(HolidayEvent type);
    void OnHolidayEventButtonPressed();
    static void OnDonationConfirmed(const DonateCurrencyToHolidayEventMessage &donation);

    bool wasActiveAtLastCheck = true;
    bool wasActiveThisSession = false;
    SingleRoutine checking;
    Subscriptions subscriptions;
};
