#pragma once

#include "ui/ViewModel.h"

struct HolidayEventMilestone;

/// A milestone on the bar with the currency that all players have donated together: the required amount, and
/// the experience boost for it.
class HolidayEventPopupMilestoneEntry : public ViewModel
{
    VIEW_MODEL(HolidayEventPopupMilestoneEntry)
    WIDGET(currencyRequired)
    WIDGET(experienceBoost)

public:
    using ViewModel::ViewModel;

    void Setup(const HolidayEventMilestone &milestone);
};
