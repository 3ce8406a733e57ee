/*
 * Takes pictures of the holiday event's popups, reaching each through the event as a player would,
 * with Ann's gold or task set before she signs in.
 */
#include "tests/stories/Screenshot.h"
#include "tests/stories/holiday/HolidayStory.h"

SCREENSHOT(HolidayStory, HolidayEventPopup, HolidayEventPopupMilestoneEntry)
{
    Play(Ann());
    OpenEvent();
}

SCREENSHOT(HolidayStory, HolidayEventDonationPopup)
{
    Play(Ann());
    OpenEvent();
    Click(Event().donate);
}

SCREENSHOT(HolidayStory, HolidayEventPurchaseCurrencyPopup)
{
    Ann().Gold = 2'345'678;
    Play(Ann());
    OpenEvent();
    Click(Event().purchaseWithGold);
    Type("1.5");
}

SCREENSHOT(HolidayStory, HolidayEventGainedExperiencePopup)
{
    Ann().Task = PlayerTask{TaskType::Mining, 0};
    Ann().LastSeen = GameTime::Now() - std::chrono::hours(1);
    Play(Ann());
    OpenEvent();
    Click(Event().bankedExperience);
}

SCREENSHOT(HolidayStory, HolidayEventTopDonorsPopup, HolidayEventDonorEntry)
{
    Play(Ann());
    OpenEvent();
    AdvanceTime(2); // the toast has moved off the button
    Click(Event().topDonors);
    // The donors are loaded from the server, so their answer has to arrive before the picture is
    // taken.
    Synchronize();
}
