#pragma once

#include <optional>

#include "base/DateTime.h"
#include "messages/HolidayMessages.h"
#include "screens/holiday/HolidayEventPopupMilestoneEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct HolidayEventData;
struct HolidayEventInfo;

/// The running holiday event. All players donate currency to a common supply, which boosts everyone's
/// experience. After the event has ended, the popup opens only when the server has confirmed that some supply
/// is left.
class HolidayEventPopup : public BaseHardPopup
{
    VIEW_MODEL(HolidayEventPopup)
    WIDGET(title)
    WIDGET(info)
    WIDGET(background)
    WIDGET(topLeft)
    WIDGET(topRight)
    WIDGET(center)
    WIDGET(progression)
    ROWS(HolidayEventPopupMilestoneEntry, milestones)
    WIDGET(supplyDecrease)
    WIDGET(eventEnding)
    WIDGET(refresh)
    WIDGET(yourCurrency)
    WIDGET(donatedCurrency)
    WIDGET(currencyDonatedByClan)
    WIDGET(donate)
    WIDGET(purchaseWithGold)
    WIDGET(bankedExperience)
    WIDGET(topDonors)

public:
    HolidayEventPopup();

    void Setup();
    /// Opens the popup if `Setup` is waiting for this response.
    void OpenPopupWithServerResponse(const HolidayEventStatusMessage &message);

private:
    void ShowAppearance();
    void ShowCurrency();
    void ShowDonations();
    void ShowTimes();
    void ShowDrain(DateTime now);
    void OnSecondPassed();
    void RequestStatus();
    void HideAll();
    bool HasEnded(DateTime now) const;

    void OnEventStatusMessageReceived(const HolidayEventStatusMessage &message);
    void OnTopHolidayDonorsReceived(const TopHolidayDonorsStatusMessage &message);
    void OnExperienceClaimed();
    template<class SubPopup>
    void OpenInsideWindow();
    void OnViewBankedExperienceButtonPressed();

    const HolidayEventInfo *eventInfo = nullptr;
    const HolidayEventData *eventData = nullptr;
    DateTime eventEndTime;
    std::optional<HolidayEventStatusMessage> status; ///< The last status received since `Setup`.
    bool waitsForStatus = false;
    double refreshesAt = 0;
    double closesAt = 0;
    Subscriptions responses; ///< Active while the popup is closed, because a response may open it.
};
