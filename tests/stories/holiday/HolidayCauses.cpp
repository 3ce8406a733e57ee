/*
 * Brings up the popups of the holiday event one at a time, each by signing Ann in, opening the
 * event and clicking the button that leads there.
 */
#include "tests/stories/Cause.h"
#include "tests/stories/holiday/HolidayStory.h"

CAUSE(HolidayStory, HolidayEventPopup, HolidayEventPopupMilestoneEntry)
{
    Play(Ann());
    OpenEvent();
}

CAUSE(HolidayStory, HolidayEventDonationPopup)
{
    Play(Ann());
    OpenEvent();
    Click(Event().donate);
}

CAUSE(HolidayStory, HolidayEventPurchaseCurrencyPopup)
{
    Ann().Gold = 2'345'678;
    Play(Ann());
    OpenEvent();
    Click(Event().purchaseWithGold);
    Type("1.5");
}

CAUSE(HolidayStory, HolidayEventGainedExperiencePopup)
{
    // Mining for an hour while away banks experience, so the popup has an entry to show.
    Ann().Task = PlayerTask{TaskType::Mining, 0};
    Ann().LastSeen = GameTime::Now() - std::chrono::hours(1);
    Play(Ann());
    OpenEvent();
    Click(Event().bankedExperience);
}

CAUSE(HolidayStory, HolidayEventTopDonorsPopup, HolidayEventDonorEntry)
{
    Play(Ann());
    OpenEvent();
    Pass(2); // the toast of the first lanterns is there, and leaves the button free
    Click(Event().topDonors);
    Settle();
}
