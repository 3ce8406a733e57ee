#pragma once

#include "base/OrderedMap.h"
#include "screens/skilling/LoginPopupLevelsGainedEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Shows the experience that the player has gained from a holiday event, and lets the player claim it.
class HolidayEventGainedExperiencePopup : public BaseHardPopup
{
    VIEW_MODEL(HolidayEventGainedExperiencePopup)
    WIDGET(gainedExperience) ///< Visible if there is experience to claim.
    ROWS(LoginPopupLevelsGainedEntry, entries)
    WIDGET(claim)

public:
    HolidayEventGainedExperiencePopup();

    void Setup(const OrderedMap<Skill, float> &bankedExperiences);

private:
    void ShowEntries(const OrderedMap<Skill, float> &experiences);
};
