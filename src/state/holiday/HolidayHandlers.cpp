#include "state/RegisterMessageHandlers.h"

#include "base/Log.h"
#include "base/NumberFormat.h"
#include "data/holiday/HolidayEventRules.h"
#include "data/items/ItemDatabase.h"
#include "data/skilling/SkillManager.h"
#include "messages/HolidayMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using MessageHandlers::Add;
using MessageHandlers::AddResponseHandler;

namespace
{
/// Removes the holiday currency that the player has donated, when the server has confirmed the donation.
void TakeDonation(const DonateCurrencyToHolidayEventMessage &donation)
{
    const auto *info = HolidayEventRules::FindRunningOrRecentEvent();
    const auto *currency = info ? ItemDatabase::FindItem(info->CurrencyItemId) : nullptr;
    if (!currency)
        return Log::Error("A donation was confirmed while no holiday event is active.");
    Inventory().RemoveItem(*currency, donation.Amount);
    NetworkEvents::OnDonationConfirmationMessageReceived(donation);
}

void ClaimExperience(const ClaimPlayerBankedHolidayExperiencesMessage &claim)
{
    Popups::ShowSuccess("holiday_event_experiences_claimed");
    const auto startingExperiences = SkillManager::GetStartingExperiences();
    if (claim.BankedExperiences)
        for (const auto &[skill, experience] : *claim.BankedExperiences)
            if (startingExperiences.Contains(skill))
                PlayerData::Instance().Skills.AddExperience(skill, experience, true);
    NetworkEvents::OnClaimedHolidayExperience();
}

void ReceiveDrop(const HolidayEventReceiveCurrencyDrop &drop)
{
    const auto *info = HolidayEventDatabase::TryGetActiveHolidayEventInfo();
    if (!info)
        return;
    const auto *currency = ItemDatabase::FindItem(info->CurrencyItemId);
    if (!currency || drop.Amount <= 0)
        return Log::Error("Invalid drop of holiday currency: " + std::to_string(drop.Amount) + " of item " +
                          std::to_string(info->CurrencyItemId));
    if (!Inventory().AddItem(*currency, drop.Amount, true))
        return;
    Popups::ShowLocalizedToast("holiday_event_currency_drop_title", "holiday_event_currency_drop_message",
                               {NumberFormat::Grouped(drop.Amount), *currency},
                               {.customAnimationTime = 15, .delaySeconds = 1});
}
} // namespace

void RegisterHolidayHandlers()
{
    MessageHandlers::AddEvent(NetworkEvents::OnHolidayEventStatusMessageReceived);
    AddResponseHandler<DonateCurrencyToHolidayEventMessage>(TakeDonation);
    AddResponseHandler<ClaimPlayerBankedHolidayExperiencesMessage>(ClaimExperience);
    AddResponseHandler<TopHolidayDonorsStatusMessage>(
        [](const auto &donors) { NetworkEvents::OnTopHolidayDonorsStatusMessageReceived(donors); });
    Add<HolidayEventReceiveCurrencyDrop>(ReceiveDrop);
}
