#pragma once

#include "base/OrderedMap.h"
#include "screens/skilling/LoginPopupLevelsGainedEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// The experience that a holiday event has put by for the player, until he claims it.
class HolidayEventGainedExperiencePopup : public BaseHardPopup
{
    SCREEN(HolidayEventGainedExperiencePopup)
    WIDGET(gainedExperience) ///< in sight while there is any
    ROWS(LoginPopupLevelsGainedEntry, entries)
    WIDGET(claim)

public:
    HolidayEventGainedExperiencePopup();

    void Setup(const OrderedMap<Skill, float> &bankedExperiences);

private:
    void ShowEntries(const OrderedMap<Skill, float> &experiences);
};
