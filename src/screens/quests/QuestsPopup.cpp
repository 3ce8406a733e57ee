/*
 * Runs the popup with the daily and the weekly tab, and reports the results of rerolls and claims.
 * `Setup` notes the date and empties both lists before it shows the popup, and a check every
 * second hides it once the date has changed. The message handlers are static, as they need only
 * the message and the player's quests.
 */
#include "screens/quests/QuestsPopup.h"

#include "engine/GameTime.h"
#include "messages/TaskMessages.h"
#include "screens/quests/QuestRewardClaimedPopup.h"
#include "session/NetworkEvents.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
/// Returns the data of one of the player's quests, or `nullptr` if the player does not have it.
const QuestEntryInfo *FindInList(QuestPeriodType period, QuestType type)
{
    const auto *list = PlayerData::Instance().Quests.Find(period);
    // A period without a list counts as not having the quest.
    const bool isListed = list && std::ranges::count(list->Quests, type, &NetworkQuestEntry::QuestType) > 0;
    return isListed ? QuestDatabase::TryLoadQuestByType(type) : nullptr;
}
} // namespace

QuestsPopup::QuestsPopup()
{
    Every(1, [this] { CheckDate(); });
    WhileActive(NetworkEvents::OnQuestRerolled, OnQuestRerolled);
    WhileActive(NetworkEvents::OnClaimedQuestReward, OnClaimedQuestReward);
}

void QuestsPopup::Setup(QuestPeriodType period)
{
    openedOn = GameTime::Now().Date();
    // Without this, quests with equal progress would keep the order they had when the popup was
    // last open.
    for (auto *content : {&daily, &weekly})
        content->ResetQuests();
    tabs.SetupRuntimeContent({{"daily_quests", &daily}, {"weekly_quests", &weekly}});
    // The weekly quests are the second tab, so their index is 1. For the daily quests, the tab is
    // left as `SetupRuntimeContent` set it.
    if (period == QuestPeriodType::Weekly)
        tabs.SelectPanel(1);
    Show();
}

void QuestsPopup::CheckDate()
{
    if (GameTime::Now().Date() != openedOn)
        Hide();
}

void QuestsPopup::OnQuestRerolled(const ResponseQuestRerollMessage &message)
{
    // The replaced quest need not be in the player's list any more, so it comes straight from the
    // database.
    const auto *before = QuestDatabase::TryLoadQuestByType(QuestType(message.OldQuestType));
    // The new quest must already be in the player's list at this point, or no message appears.
    const auto *now = FindInList(message.Period, message.NewQuest.QuestType);
    if (before && now)
        Popups::ShowSuccess("quest_rerolled_successfully",
                            {Markup::Localized(before->TitleLocKey), Markup::Localized(now->TitleLocKey)});
}

void QuestsPopup::OnClaimedQuestReward(const ClaimedQuestRewardMessage &message)
{
    // Unlike `FindInList`, also finds a quest of the previous day, which the player claimed just before
    // midnight.
    if (const auto *quest = QuestDatabase::TryLoadQuestByType(message.QuestType))
        Popups::Open<QuestRewardClaimedPopup>(message, *quest);
}
