/*
 * Keeps the holiday button in the header in step with the active event, and announces when an
 * event starts or ends. The constructor sets the button up at once and starts a routine that looks
 * again every 10 seconds. `Check` compares each result with the previous one, using one flag for
 * the last check and one for whether an event has been seen since construction.
 */
#include "screens/holiday/HolidayEventGameManager.h"

#include "base/NumberFormat.h"
#include "data/holiday/HolidayEventDatabase.h"
#include "engine/LocalizationManager.h"
#include "messages/HolidayMessages.h"
#include "screens/holiday/HolidayEventConfig.h"
#include "screens/holiday/HolidayEventPopup.h"
#include "session/NetworkEvents.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using HolidayEventDatabase::TryGetActiveHolidayEventType;

HolidayEventGameManager::HolidayEventGameManager(ViewModel *parent)
    : HeaderButton(parent, "", "holiday_event", [this] { OnHolidayEventButtonPressed(); })
{
    checking.Start(EventCheckerRoutine());
    // An event that already runs at this point is not announced, because `wasActiveAtLastCheck`
    // starts as true.
    wasActiveThisSession = ShowButtonAndGetData(TryGetActiveHolidayEventType()) != nullptr;
    // Subscribes here and not in the donation popup, because the player may have closed the popup before the
    // confirmation arrives.
    subscriptions.Subscribe(NetworkEvents::OnDonationConfirmationMessageReceived, OnDonationConfirmed);
}

Routine<> HolidayEventGameManager::EventCheckerRoutine()
{
    while (true) {
        // Waits first, because the constructor does the initial setup itself.
        co_await Clock::Seconds(10);
        Check();
    }
}

void HolidayEventGameManager::Check()
{
    const auto type = TryGetActiveHolidayEventType();
    // Shows no messages during the tutorial. If an event begins, `wasActiveAtLastCheck` stays false, so that
    // the event is announced after the tutorial.
    if (!TutorialState::IsCompleted()) {
        // Can only turn the flag off, so an event that has run since the start is not announced
        // after the tutorial.
        wasActiveAtLastCheck &= type != HolidayEvent::None;
        return;
    }
    const auto *data = ShowButtonAndGetData(type);
    // Reads the old value and stores the new one in one step, so a change is reported once.
    const bool wasActive = std::exchange(wasActiveAtLastCheck, data != nullptr);
    // `wasActive` is true at the first check even if no event has run, so `wasActiveThisSession`
    // is needed to prevent a message about an end that did not happen.
    if (type == HolidayEvent::None && wasActive && wasActiveThisSession) {
        // Stands before the message, so that it cannot clear the message as well.
        PopupManager::Instance().ClearActivePopups();
        Popups::ShowLocalized("holiday_event_has_ended");
    }
    wasActiveThisSession |= data != nullptr;
    if (data && !wasActive)
        Popups::ShowLocalized("holiday_event_has_started", {Markup::Localized(data->TitleLocalizationKey)});
}

const HolidayEventData *HolidayEventGameManager::ShowButtonAndGetData(HolidayEvent type)
{
    if (type == HolidayEvent::None) {
        button.SetVisible(false);
        return nullptr;
    }
    const auto *data = HolidayEventConfig::TryGetHolidayEventData(type);
    if (!data) {
        Log::Error("Unable to find holiday event data for " + EnumName(type) +
                   ". Set it up in HolidayEventAssets!");
        return nullptr;
    }
    button.SetIcon(data->IconSprite);
    button.SetKeyRuntime(data->TitleLocalizationKey);
    button.UpdateLocalization();
    button.SetVisible(true);
    return data;
}

void HolidayEventGameManager::OnHolidayEventButtonPressed()
{
    // The button changes only at the periodic checks, so the event may already be over at the
    // click.
    if (TryGetActiveHolidayEventType() != HolidayEvent::None) {
        Popups::Open<HolidayEventPopup>();
        return;
    }
    button.SetVisible(false);
    // Rounds down, so 95 minutes are logged as 1.
    const auto wait = std::chrono::floor<std::chrono::hours>(HolidayEventDatabase::GetTimeUntilNextEvent());
    Log::Info("No holiday is currently active. The next one will start in: " + std::to_string(wait.count()) +
              " hours");
}

void HolidayEventGameManager::OnDonationConfirmed(const DonateCurrencyToHolidayEventMessage &donation)
{
    if (const auto *data = HolidayEventConfig::TryGetHolidayEventData(TryGetActiveHolidayEventType()))
        Popups::ShowSuccess("you_donated_x_to_holiday_event",
                            {NumberFormat::Grouped(donation.Amount), data->GetCurrencyName()});
}
