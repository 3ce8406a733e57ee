#include "screens/holiday/HolidayEventPopupMilestoneEntry.h"

#include "base/DecimalExtensions.h"
#include "data/holiday/HolidayEventDatabase.h"
#include "ui/text/Markup.h"

void HolidayEventPopupMilestoneEntry::Setup(const HolidayEventMilestone &milestone)
{
    currencyRequired.SetText(DecimalExtensions::ToKMB(Decimal(milestone.CurrencyRequirement)));
    experienceBoost.SetMarkup(
        Markup::Localized("holiday_event_experience_boost", {milestone.ExperienceBoost}));
}
