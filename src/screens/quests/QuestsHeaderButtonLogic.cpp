/*
 * Drives the header button for the quests and its notification dot. A press only requests the
 * popup, which opens in `OnQuestsReceived` once the quests have arrived. The dot starts from the
 * login data and is set again when requested quests arrive, when a reward is claimed and when the
 * date changes.
 */
#include "screens/quests/QuestsHeaderButtonLogic.h"

#include "engine/GameTime.h"
#include "screens/quests/QuestsPopup.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"

QuestsHeaderButtonLogic::QuestsHeaderButtonLogic(ViewModel *parent)
    : HeaderButton(parent, "scroll-unfurled", "quests", [] { PlayerData::Instance().Quests.RequestPopup(); })
{
    const auto &login = NetworkClient::SessionLoginData;
    SetDot(login && (login->ShouldShowQuestsNotification || login->NewPlayer));
    subscriptions.Subscribe(NetworkClient::OnReceiveQuests, [this] { OnQuestsReceived(); });
    subscriptions.Subscribe(NetworkClient::OnClaimedQuestReward, [this] { OnClaimedQuestReward(); });
    date.Start(WatchDate());
}

void QuestsHeaderButtonLogic::OnQuestsReceived()
{
    auto &quests = PlayerData::Instance().Quests;
    // Clears the request while reading it, so that one press opens the popup once. Quests that
    // arrive without a request change neither the popup nor the dot.
    if (!std::exchange(quests.IsQuestPopupRequested, false))
        return;
    Popups::Open<QuestsPopup>(quests.RequestedPeriod());
    SetDot(quests.HasUnfinishedQuests(QuestPeriodType::Daily) ||
           quests.HasUnfinishedQuests(QuestPeriodType::Weekly));
}

void QuestsHeaderButtonLogic::OnClaimedQuestReward()
{
    const auto &login = NetworkClient::SessionLoginData;
    // Does not look at the remaining quests: after a claim, only the flag in the login data keeps
    // the dot.
    SetDot(login && login->ShouldShowQuestsNotification);
}

/// Shows the dot at the start of each day, when there are new quests.
Routine<> QuestsHeaderButtonLogic::WatchDate()
{
    auto lastDate = GameTime::Now().Date();
    for (;;) {
        co_await Clock::Seconds(1);
        const auto today = GameTime::Now().Date();
        // `std::exchange` returns the date of the previous check, so the code below runs once per
        // change of date.
        if (std::exchange(lastDate, today) == today)
            continue;
        SetDot(true);
        if (auto &login = NetworkClient::SessionLoginData)
            // `OnClaimedQuestReward` does not remove the notification dot while this is true.
            login->ShouldShowQuestsNotification = true;
    }
}
