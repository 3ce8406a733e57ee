#pragma once

#include "ui/Screen.h"

struct HolidayEventMilestone;

/// A milestone on the bar of the common supply: the required amount of currency, and the experience boost for
/// it.
class HolidayEventPopupMilestoneEntry : public Screen
{
    SCREEN(HolidayEventPopupMilestoneEntry)
    WIDGET(currencyRequired)
    WIDGET(experienceBoost)

public:
    using Screen::Screen;

    void Setup(const HolidayEventMilestone &milestone);
};
