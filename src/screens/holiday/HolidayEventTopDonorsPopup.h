#pragma once

#include "base/OrderedMap.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct HolidayEventData;

/// Rank, name and donated amount of a player or clan.
class HolidayEventDonorEntry : public ViewModel
{
    VIEW_MODEL(HolidayEventDonorEntry)
    WIDGET(donor)

public:
    using ViewModel::ViewModel;
};

/// Lists the players and clans that have donated the most to a holiday event.
class HolidayEventTopDonorsPopup : public BaseHardPopup
{
    VIEW_MODEL(HolidayEventTopDonorsPopup)
    WIDGET(currency)
    ROWS(HolidayEventDonorEntry, players)
    ROWS(HolidayEventDonorEntry, clans)

public:
    /// The donated amounts by name, the largest first.
    using Donors = OrderedMap<std::string, double>;

    HolidayEventTopDonorsPopup();

    void Setup(const HolidayEventData &eventData, const Donors &playerDonors, const Donors &clanDonors);

private:
    static void UpdateList(const Donors &donors, Rows<HolidayEventDonorEntry> &rows);
};
