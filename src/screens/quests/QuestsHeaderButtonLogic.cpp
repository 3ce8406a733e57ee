#include "screens/quests/QuestsHeaderButtonLogic.h"

#include "engine/GameTime.h"
#include "screens/quests/QuestsPopup.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"

QuestsHeaderButtonLogic::QuestsHeaderButtonLogic(Screen *above)
    : HeaderButton(above, "scroll-unfurled", "quests", [] { PlayerData::Instance().Quests.RequestPopup(); })
{
    const auto &login = NetworkClient::SessionLoginData;
    SetDot(login && (login->ShouldShowQuestsNotification || login->NewPlayer));
    subscriptions.Follow(NetworkClient::OnReceiveQuests, [this] { OnQuestsReceived(); });
    subscriptions.Follow(NetworkClient::OnClaimedQuestReward, [this] { OnClaimedQuestReward(); });
    date.Start(WatchDate());
}

void QuestsHeaderButtonLogic::OnQuestsReceived()
{
    auto &quests = PlayerData::Instance().Quests;
    if (!std::exchange(quests.IsQuestPopupRequested, false))
        return;
    Popups::Open<QuestsPopup>(quests.RequestedPeriod());
    SetDot(quests.HasUnfinishedQuests(QuestPeriodType::Daily) ||
           quests.HasUnfinishedQuests(QuestPeriodType::Weekly));
}

void QuestsHeaderButtonLogic::OnClaimedQuestReward()
{
    const auto &login = NetworkClient::SessionLoginData;
    SetDot(login && login->ShouldShowQuestsNotification);
}

/// A new day brings new quests.
Routine<> QuestsHeaderButtonLogic::WatchDate()
{
    auto known = GameTime::Now().Date();
    for (;;) {
        co_await Clock::Seconds(1);
        const auto today = GameTime::Now().Date();
        if (std::exchange(known, today) == today)
            continue;
        SetDot(true);
        if (auto &login = NetworkClient::SessionLoginData)
            login->ShouldShowQuestsNotification = true; // or the next claim would put the dot out
    }
}
