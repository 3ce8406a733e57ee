#pragma once

#include "ui/Screen.h"

struct HolidayEventMilestone;

/// A milestone on the bar with the currency that all players have donated together: the required amount, and
/// the experience boost for it.
class HolidayEventPopupMilestoneEntry : public Screen
{
    SCREEN(HolidayEventPopupMilestoneEntry)
    WIDGET(currencyRequired)
    WIDGET(experienceBoost)

public:
    using Screen::Screen;

    void Setup(const HolidayEventMilestone &milestone);
};
