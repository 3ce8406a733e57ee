/*
 * Counts down to the moment when the clan can be deleted, and lets the player repeat the deletion
 * request or cancel it. The server sets the date: each deletion response opens the popup through
 * `Setup`, and a timer renews the text every second. Both buttons ask for confirmation before
 * anything is sent.
 */
#include "screens/clan/ClanDeletionPopup.h"

#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "messages/ClanMessages.h"
#include "screens/clan/GuildRequests.h"
#include "session/NetworkEvents.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

ClanDeletionPopup::ClanDeletionPopup()
{
    WhileActive(deleteClan.OnClick, OnDeleteGuildButtonPressed);
    WhileActive(abort.OnClick, [this] { OnAbortDeletionButtonPressed(); });
    Every(1, [this] { ShowRemainingTime(); });
    // Not bound with `WhileActive`, because this response has to be received while the popup is
    // still closed.
    responses.Subscribe(NetworkEvents::OnGuildDeletionResponseReceived,
                        [](const auto &response) { Popups::Open<ClanDeletionPopup>(response); });
}

void ClanDeletionPopup::Setup(const GuildDeletionResponseMessage &message)
{
    earliestDeletion = message.EarliestPossibleDeletionDate;
    ShowRemainingTime();
    Show();
}

void ClanDeletionPopup::ShowRemainingTime()
{
    const auto now = GameTime::Now();
    // A date equal to the current time already counts as over, so the countdown text never shows a
    // remaining time of zero.
    if (earliestDeletion > now)
        remainingTime.SetMarkup(
            Markup::Localized("delete_clan_active_info",
                              {LocalizationManager::GetLocalizedTimerWithTwoValues(now, earliestDeletion)}));
    else
        remainingTime.SetMarkup(Markup::Localized("delete_clan_grace_period_done_info"));
}

/// Requests the deletion after a confirmation. A clan is only deleted some time after the first request.
/// Until then, the server responds with the remaining time, which opens this popup again.
void ClanDeletionPopup::OnDeleteGuildButtonPressed()
{
    Popups::Ask("are_you_sure", GuildRequests::Delete, {.actionKey = "delete_clan", .dangerous = true});
}

void ClanDeletionPopup::OnAbortDeletionButtonPressed()
{
    Popups::Ask("are_you_sure",
                [this] {
                    // Hides only after the player has confirmed. Declining the question leaves the
                    // countdown open.
                    Hide();
                    GuildRequests::AbortDeletion();
                },
                {.actionKey = "keep_the_clan"});
}
