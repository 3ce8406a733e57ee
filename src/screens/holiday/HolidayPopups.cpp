#include "screens/holiday/HolidayPopups.h"

#include "screens/holiday/HolidayEventDonationPopup.h"
#include "screens/holiday/HolidayEventGainedExperiencePopup.h"
#include "screens/holiday/HolidayEventPopup.h"
#include "screens/holiday/HolidayEventPurchaseCurrencyPopup.h"
#include "screens/holiday/HolidayEventTopDonorsPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterHolidayPopups(PopupManager &popups)
{
    popups.Register<HolidayEventPopup, HolidayEventDonationPopup, HolidayEventGainedExperiencePopup,
                    HolidayEventPurchaseCurrencyPopup, HolidayEventTopDonorsPopup>();
}
