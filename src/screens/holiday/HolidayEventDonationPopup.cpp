/*
 * Takes an amount from the player, checks it, and sends it as a donation after a confirmation.
 * `Setup` stores the event and only then shows the popup, because `ShowOwned` reads both pointers.
 * The button and the submitted text field share one path through `OnDonateButtonPressed`. Sending
 * does not close the popup; the server's confirmation does.
 */
#include "screens/holiday/HolidayEventDonationPopup.h"

#include "base/NumberFormat.h"
#include "data/holiday/HolidayEventRules.h"
#include "data/items/ItemDatabase.h"
#include "messages/HolidayMessages.h"
#include "screens/holiday/HolidayEventConfig.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using NumberFormat::Grouped;

HolidayEventDonationPopup::HolidayEventDonationPopup()
{
    KeepFresh([this] { ShowOwned(); }, PlayerInventory::OnInventoryUpdated);
    WhileActive(amount.OnEdit, [this](const std::string &text) { OnInputFieldValueChanged(text); });
    WhileActive(amount.OnSubmit, [this] { OnDonateButtonPressed(); });
    WhileActive(donate.OnClick, [this] { OnDonateButtonPressed(); });
    WhileActive(NetworkEvents::OnDonationConfirmationMessageReceived, [this] { Hide(); });
}

void HolidayEventDonationPopup::Setup(const HolidayEventData &eventData, const HolidayEventInfo &eventInfo)
{
    this->eventData = &eventData;
    this->eventInfo = &eventInfo;
    // Suggests the player's whole stock as the amount.
    amount.SetText(Grouped(PlayerData::Instance().Inventory.GetItemAmount(eventInfo.CurrencyItemId)));
    Show();
}

void HolidayEventDonationPopup::ShowOwned()
{
    const auto action = Markup::Localized(eventData->DonateCurrencyButtonLocalizationKey);
    title.SetMarkup(action);
    donate.SetMarkup(action);
    ownedCurrency.SetIcon(eventData->CurrencySprite);
    const auto owned = PlayerData::Instance().Inventory.GetItemAmount(eventInfo->CurrencyItemId);
    ownedCurrency.SetMarkup(
        Markup::Localized("you_have_x_in_your_inventory", {Grouped(owned), eventData->GetCurrencyName()}));
}

void HolidayEventDonationPopup::OnInputFieldValueChanged(const std::string &text)
{
    // Rewrites the field in grouped form while the player types. Text without a readable number is
    // left as it is, so `OnDonateButtonPressed` has to parse the field again.
    if (const auto number = NumberFormat::ReadDigits(text))
        amount.SetText(Grouped(*number));
    else
        Log::Info("Invalid number");
}

void HolidayEventDonationPopup::OnDonateButtonPressed()
{
    // The event can end while the popup is open, so this is tested at the click.
    if (!HolidayEventDatabase::TryGetActiveHolidayEventInfo())
        return Popups::ShowError("holiday_event_interaction_but_event_ended");
    // An empty or unreadable field becomes 0 and is rejected as invalid. A positive number below
    // `MinDonation` gets its own message, and exactly `MinDonation` passes.
    const int number = NumberFormat::ReadDigits(amount.Text()).value_or(0);
    if (number <= 0)
        return Popups::ShowLocalized("invalid_amount");
    if (number < HolidayEventRules::MinDonation)
        return Popups::ShowError("minimum_holiday_event_donation_not_met",
                                 {eventData->GetCurrencyName(), Grouped(HolidayEventRules::MinDonation)});
    const auto &currency = ItemDatabase::GetItem(eventInfo->CurrencyItemId);
    if (!PlayerData::Instance().Inventory.HasEnoughOfItem(currency, number, false, true))
        return Popups::ShowError("you_dont_have_enough_x", {currency});
    // Ignores clicks while a donation is pending, so that the player does not donate twice by mistake.
    if (Requests::ShowLoadingIfUnanswered<DonateCurrencyToHolidayEventMessage>())
        return;
    // The callback keeps the checked number, so a later edit of the field does not change the
    // donated amount.
    Popups::Ask(
        "are_you_sure_you_want_to_donate_x_to_holiday_event", {Grouped(number), currency},
        [number] { NetworkClient::SendAndWait(DonateCurrencyToHolidayEventMessage{.Amount = number}); },
        {.actionKey = std::string(eventData->DonateCurrencyButtonLocalizationKey)});
}
