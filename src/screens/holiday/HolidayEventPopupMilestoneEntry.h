#pragma once

#include "ui/Screen.h"

struct HolidayEventMilestone;

/// A mark on the bar of the common supply, with the experience boost from there on.
class HolidayEventPopupMilestoneEntry : public Screen
{
    SCREEN(HolidayEventPopupMilestoneEntry)
    WIDGET(currencyRequired)
    WIDGET(experienceBoost)

public:
    using Screen::Screen;

    void Setup(const HolidayEventMilestone &milestone);
};
