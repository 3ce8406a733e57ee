#include "screens/holiday/HolidayEventTopDonorsPopup.h"

#include "base/NumberFormat.h"
#include "screens/holiday/HolidayEventConfig.h"

HolidayEventTopDonorsPopup::HolidayEventTopDonorsPopup()
{
}

void HolidayEventTopDonorsPopup::Setup(const HolidayEventData &eventData, const Donors &playerDonors,
                                       const Donors &clanDonors)
{
    currency.SetIcon(eventData.CurrencySprite);
    UpdateList(playerDonors, players);
    UpdateList(clanDonors, clans);
    Show();
}

void HolidayEventTopDonorsPopup::UpdateList(const Donors &donors, Rows<HolidayEventDonorEntry> &rows)
{
    int rank = 0;
    rows.Fill(donors, [&rank](HolidayEventDonorEntry &row, const auto &entry) {
        const auto &[name, amount] = entry;
        row.donor.SetText(std::to_string(++rank) + ". " + name + " - " + NumberFormat::Grouped(amount));
    });
}
