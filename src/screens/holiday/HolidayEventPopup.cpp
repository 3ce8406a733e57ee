/*
 * Runs the main holiday window: supply progress, donations, times, and the ways into the donation,
 * purchase, experience and donor popups. `Setup` chooses the event and asks the server for its
 * status; the answer is kept in `status`, from which the figures are drawn. A timer updates the
 * times every second, repeats the request every 30 seconds while the event runs, and closes the
 * window after 30 minutes. If the event is already over, `Setup` closes at once and the window
 * opens when the answer arrives.
 */
#include "screens/holiday/HolidayEventPopup.h"

#include <cmath>

#include "base/NumberFormat.h"
#include "data/holiday/HolidayEventRules.h"
#include "data/items/ItemDatabase.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "screens/holiday/HolidayEventConfig.h"
#include "screens/holiday/HolidayEventDonationPopup.h"
#include "screens/holiday/HolidayEventGainedExperiencePopup.h"
#include "screens/holiday/HolidayEventPurchaseCurrencyPopup.h"
#include "screens/holiday/HolidayEventTopDonorsPopup.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedTimerWithTwoValues;
using Markup::Localized;
using NumberFormat::Grouped;

namespace
{
constexpr size_t MilestoneEntries = 10;
constexpr double REFRESH_INTERVAL_SECONDS = 30;
constexpr double AUTOMATIC_CLOSE_TIME_MINUTES = 30;

// For a time of 100, a check at 99.98 already succeeds. Without the tolerance, the action would
// wait for the next check at about 100.98.
bool IsDue(double time)
{
    // An event counts as due half a second early, because the time is only checked once per second.
    return Clock::Now() > time - 0.5;
}
} // namespace

HolidayEventPopup::HolidayEventPopup()
{
    KeepFresh([this] { ShowAppearance(); });
    KeepFresh([this] { ShowCurrency(); }, PlayerInventory::OnInventoryUpdated);
    Every(1, [this] { OnSecondPassed(); });
    WhileActive(NetworkEvents::OnHolidayEventStatusMessageReceived,
                [this](const auto &message) { OnEventStatusMessageReceived(message); });
    // Has to work while the popup is closed, since that is how `Setup` leaves it when it waits for
    // the answer. During an active event `Setup` shows the popup itself, so nothing is opened
    // here.
    responses.Subscribe(NetworkEvents::OnHolidayEventStatusMessageReceived, [this](const auto &message) {
        if (!HolidayEventDatabase::TryGetActiveHolidayEventInfo())
            OpenPopupWithServerResponse(message);
    });
    WhileActive(NetworkEvents::OnTopHolidayDonorsStatusMessageReceived,
                [this](const auto &message) { OnTopHolidayDonorsReceived(message); });
    // A donation makes the totals in `status` out of date, so new ones are requested at once.
    WhileActive(NetworkEvents::OnDonationConfirmationMessageReceived, [this] { RequestStatus(); });
    WhileActive(NetworkEvents::OnClaimedHolidayExperience, [this] { OnExperienceClaimed(); });
    WhileActive(donate.OnClick, [this] { OpenInsideWindow<HolidayEventDonationPopup>(); });
    WhileActive(purchaseWithGold.OnClick, [this] { OpenInsideWindow<HolidayEventPurchaseCurrencyPopup>(); });
    WhileActive(bankedExperience.OnClick, [this] { OnViewBankedExperienceButtonPressed(); });
    WhileActive(topDonors.OnClick,
                [] { NetworkClient::SendAndWait(RequestTopHolidayDonorsStatusMessage()); });
}

void HolidayEventPopup::Setup()
{
    const auto *info = HolidayEventRules::FindRunningOrRecentEvent();
    // Dropping `info` sends a wrong milestone count, such as 9 or 11, down the same closing path
    // as missing data.
    if (info && info->Milestones.size() != MilestoneEntries) {
        Log::Error("Milestone entries count does not match milestone count in event info! "
                   "Keep it at 10 for simplicity.");
        info = nullptr;
    }
    const auto *data = info ? HolidayEventConfig::TryGetHolidayEventData(info->EventType) : nullptr;
    if (!data || !ItemDatabase::FindItem(info->CurrencyItemId))
        return Close(); // The popup manager already counts this popup as open.
    // Stored only after the checks above, so the other methods can use both pointers without
    // testing them.
    eventInfo = info;
    eventData = data;
    eventEndTime = info->EndTime();
    // Removes the figures of an earlier opening, which would otherwise stay until the answer
    // arrives.
    status.reset();
    progression.SetValue(0);
    closesAt = Clock::Now() + AUTOMATIC_CLOSE_TIME_MINUTES * 60;
    RequestStatus();

    // Assigned in both cases, so that an active event also clears a wait left over from an earlier
    // opening.
    waitsForStatus = !HolidayEventDatabase::TryGetActiveHolidayEventInfo();
    if (waitsForStatus)
        return Close();
    Show();
    ShowAppearance();
    ShowCurrency();
    ShowTimes();
}

void HolidayEventPopup::OpenPopupWithServerResponse(const HolidayEventStatusMessage &message)
{
    // Clears the flag while reading it, so one answer opens the window and later ones do not.
    if (!std::exchange(waitsForStatus, false))
        return;
    Popups::Prepare<HolidayEventPopup>().Show();
    // The popup was closed when the message arrived, so the message is handed on here. If no
    // supply is left, this call closes the popup again and tells the player why.
    OnEventStatusMessageReceived(message);
}

void HolidayEventPopup::RequestStatus()
{
    // Counts from the request and not from the answer, so a missing answer does not stop the
    // refreshing.
    refreshesAt = Clock::Now() + REFRESH_INTERVAL_SECONDS;
    NetworkClient::SendData(RequestHolidayEventStatusMessage());
}

bool HolidayEventPopup::HasEnded(DateTime now) const
{
    // The end time itself already counts as ended.
    return eventEndTime <= now;
}

void HolidayEventPopup::ShowAppearance()
{
    background.SetColor(eventData->BackgroundColor);
    topLeft.SetIcon(eventData->TopLeftSprite);
    topRight.SetIcon(eventData->TopRightSprite);
    center.SetIcon(eventData->CenterSprite);
    yourCurrency.SetIcon(eventData->CurrencySprite);
    title.SetMarkup(Localized(eventData->TitleLocalizationKey));
    info.SetMarkup(Localized(eventData->InfoLocalizationKey));
    donate.SetMarkup(Localized(eventData->DonateCurrencyButtonLocalizationKey));
    purchaseWithGold.SetMarkup(Localized(eventData->PurchaseCurrencyButtonLocalizationKey));
    milestones.Fill(eventInfo->Milestones);
    ShowDonations();
}

void HolidayEventPopup::ShowCurrency()
{
    const auto owned = PlayerData::Instance().Inventory.GetItemAmount(eventInfo->CurrencyItemId);
    yourCurrency.SetMarkup(Localized(eventData->YourCurrencyLocalizationKey, {Grouped(owned)}));
}

void HolidayEventPopup::ShowDonations()
{
    // These stay hidden until a status is known. The text of `supplyDecrease` is written in
    // `ShowDrain`, not here.
    for (auto *text : {&donatedCurrency, &currencyDonatedByClan, &supplyDecrease})
        text->SetVisible(status.has_value());
    if (!status)
        return;
    donatedCurrency.SetMarkup(
        Localized(eventData->DonatedCurrencyLocalizationKey, {Grouped(status->PlayerDonatedAmount)}));
    currencyDonatedByClan.SetMarkup(
        Localized(eventData->ClanDonatedCurrencyLocalizationKey,
                  {Localized(eventData->CurrencyLocalizationKey), Grouped(status->ClanDonatedAmount)}));
}

void HolidayEventPopup::ShowTimes()
{
    const auto now = GameTime::Now();
    // Tells three states apart: still running, over with supply left, and over with no supply or
    // no status yet.
    if (!HasEnded(now))
        eventEnding.SetMarkup(
            Localized("event_ending_in", {GetLocalizedTimerWithTwoValues(now, eventEndTime)}));
    else if (status && status->CurrentSupply > 0)
        eventEnding.SetMarkup(Localized("event_ending_when_supply_drains_out"));
    else
        eventEnding.SetMarkup(Localized("event_has_ended"));
    // Rounding to the nearest second fits the tolerance in `IsDue`: with 0.6 seconds left the text
    // shows 1, and with 0.4 a running event has just been refreshed and shows 30.
    const auto untilRefresh = std::chrono::seconds(std::lround(refreshesAt - Clock::Now()));
    refresh.SetMarkup(
        Localized("refreshing_event_stats_in_x", {GetLocalizedTimerWithTwoValues(untilRefresh)}));
    ShowDrain(now);
}

void HolidayEventPopup::ShowDrain(DateTime now)
{
    if (!status)
        return;
    const double supply = status->CurrentSupply;
    // Below the second milestone the consumption is inactive, so a text without figures is shown.
    if (HolidayEventRules::IsBelowSecondMilestone(*eventInfo, supply))
        return supplyDecrease.SetMarkup(Localized(eventData->CurrencyConsumptionInactiveLocalizationKey));
    // At 14:20 this gives 15:00, so the timer shows 40 minutes. At exactly 15:00 it gives 16:00.
    const auto nextHour = HolidayEventRules::GetStartOfHour(now) + std::chrono::hours(1);
    const double drain = HolidayEventRules::GetHourlyConsumption(*eventInfo, supply, HasEnded(now));
    supplyDecrease.SetMarkup(
        Localized(eventData->CurrencyConsumptionLocalizationKey,
                  {Grouped(supply), Grouped(drain), GetLocalizedTimerWithTwoValues(now, nextHour)}));
}

void HolidayEventPopup::OnSecondPassed()
{
    // Returns at once, so that the closing popup sends no further request.
    if (IsDue(closesAt))
        return HideAll();
    // Updates the end of the event. An event that lasts all year starts again at New Year, possibly while the
    // popup is open.
    if (const auto *running = HolidayEventDatabase::TryGetActiveHolidayEventInfo();
        running && running->EventType == eventInfo->EventType)
        eventEndTime = running->EndTime();
    // Stands before `ShowTimes`, so that the countdown starts again at 30 instead of showing 0.
    if (IsDue(refreshesAt) && !HasEnded(GameTime::Now()))
        RequestStatus();
    ShowTimes();
}

void HolidayEventPopup::HideAll()
{
    auto &popups = PopupManager::Instance();
    // Hiding only this window would leave the popups that were opened from it, so those are closed
    // first.
    for (const auto other :
         {HardPopup::HolidayEventDonationPopup, HardPopup::HolidayEventGainedExperiencePopup,
          HardPopup::HolidayEventPurchaseCurrencyPopup, HardPopup::HolidayEventTopDonorsPopup})
        if (popups.PopupIsActive(other))
            popups.GetPopup(other)->Hide();
    Hide();
}

void HolidayEventPopup::OnEventStatusMessageReceived(const HolidayEventStatusMessage &message)
{
    // Both conditions are needed: an event that is over but still has supply keeps the window open
    // while the supply drains.
    if (message.CurrentSupply <= 0 && HasEnded(GameTime::Now())) {
        Close();
        return Popups::ShowLocalized("holiday_event_has_ended_force_close");
    }
    // Stored first, because `ShowDonations` and `ShowTimes` read it.
    status = message;
    progression.SetValue(HolidayEventRules::GetProgress(*eventInfo, message.CurrentSupply), 0.5);
    ShowDonations();
    ShowTimes();
}

void HolidayEventPopup::OnTopHolidayDonorsReceived(const TopHolidayDonorsStatusMessage &message)
{
    Popups::Open<HolidayEventTopDonorsPopup>(*eventData, message.TopPlayerDonors, message.TopClanDonors);
}

void HolidayEventPopup::OnExperienceClaimed()
{
    // Changes the stored copy, so that opening the experience popup again does not offer the
    // claimed experience before the next status arrives.
    if (status)
        status->BankedExperiences.Clear();
}

// Tests the event at the click, because it can end while the window is open. The template can be
// defined in this source file because the constructor that uses it is here too.
template<class SubPopup>
void HolidayEventPopup::OpenInsideWindow()
{
    if (HolidayEventDatabase::TryGetActiveHolidayEventInfo())
        Popups::Open<SubPopup>(*eventData, *eventInfo);
    else
        Popups::ShowError("holiday_event_interaction_but_event_ended");
}

void HolidayEventPopup::OnViewBankedExperienceButtonPressed()
{
    // Does nothing until the first status arrives. Unlike `OpenInsideWindow`, this needs no active
    // event, so banked experience can still be viewed after the end.
    if (status)
        Popups::Open<HolidayEventGainedExperiencePopup>(status->BankedExperiences);
}
