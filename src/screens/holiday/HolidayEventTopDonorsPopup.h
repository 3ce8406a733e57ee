#pragma once

#include "base/OrderedMap.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct HolidayEventData;

/// A rank, a name and what was given under it.
class HolidayEventDonorEntry : public Screen
{
    SCREEN(HolidayEventDonorEntry)
    WIDGET(donor)

public:
    using Screen::Screen;
};

/// Who has given most to a holiday event, as players and as clans.
class HolidayEventTopDonorsPopup : public BaseHardPopup
{
    SCREEN(HolidayEventTopDonorsPopup)
    WIDGET(currency)
    ROWS(HolidayEventDonorEntry, players)
    ROWS(HolidayEventDonorEntry, clans)

public:
    /// By name, the most generous first.
    using Donors = OrderedMap<std::string, double>;

    HolidayEventTopDonorsPopup();

    void Setup(const HolidayEventData &eventData, const Donors &playerDonors, const Donors &clanDonors);

private:
    static void UpdateList(const Donors &donors, Rows<HolidayEventDonorEntry> &rows);
};
