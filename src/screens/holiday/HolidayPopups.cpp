#include "screens/holiday/HolidayPopups.h"

#include "data/holiday/HolidayEventDatabase.h"
#include "screens/holiday/HolidayEventDonationPopup.h"
#include "screens/holiday/HolidayEventGainedExperiencePopup.h"
#include "screens/holiday/HolidayEventPopup.h"
#include "screens/holiday/HolidayEventPurchaseCurrencyPopup.h"
#include "screens/holiday/HolidayEventTopDonorsPopup.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "ui/popups/PopupManager.h"

void RegisterHolidayPopups(PopupManager &popups)
{
    popups.Register<HolidayEventPopup, HolidayEventDonationPopup, HolidayEventGainedExperiencePopup,
                    HolidayEventPurchaseCurrencyPopup, HolidayEventTopDonorsPopup>();
    MessageRows::Add<HolidayEventStatusMessage>([&popups](const HolidayEventStatusMessage &message) {
        NetworkEvents::OnHolidayEventStatusMessageReceived(message);
        if (!HolidayEventDatabase::TryGetActiveHolidayEventInfo())
            popups.GetPopup<HolidayEventPopup>()->OpenPopupWithServerResponse(message);
    });
}
