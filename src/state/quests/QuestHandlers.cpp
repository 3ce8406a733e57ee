#include "state/RegisterMessageHandlers.h"

#include "base/Log.h"
#include "data/quests/QuestDatabase.h"
#include "messages/TaskMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
void AddItem(int itemId, int amount)
{
    if (amount > 0)
        PlayerData::Instance().Inventory.AddItem(ItemDatabase::GetItem(itemId), amount, true);
}

/// Adds the reward. `Log::Guard` handles each part separately, so that the player receives the other parts if
/// one is invalid.
void ApplyReward(const ClaimedQuestRewardMessage &reward)
{
    Log::Guard([&] { AddItem(reward.ItemId, reward.ItemAmount); });
    Log::Guard([&] {
        if (const auto skill = Skill(reward.ReceivedExperienceSkill); skill != Skill::None)
            PlayerData::Instance().Skills.AddExperience(skill, float(reward.ReceivedExperience), true);
    });
    Log::Guard([&] { AddItem(reward.ReceivedPetItemId, reward.ReceivedPetItemId > 0 ? 1 : 0); });
    NetworkEvents::OnClaimedQuestReward(reward);
}

void NotifyOfCompletion(const QuestCompletedMessage &message)
{
    if (const auto *quest = QuestDatabase::TryLoadQuestByType(message.QuestType))
        Popups::ShowLocalizedToast(
            "quest", "quest_completed", {Markup::Localized(quest->TitleLocKey)},
            {.onClickAction =
                 [period = message.QuestPeriodType] { PlayerData::Instance().Quests.RequestPopup(period); },
             .customAnimationTime = 15});
    NetworkEvents::OnQuestCompleted(message);
}
} // namespace

void RegisterQuestHandlers()
{
    MessageHandlers::AddEvent(NetworkEvents::OnReceiveQuests);
    MessageHandlers::AddResponseHandler<ClaimedQuestRewardMessage>(ApplyReward);
    MessageHandlers::Add<QuestCompletedMessage>(NotifyOfCompletion);
    MessageHandlers::AddResponseHandler<ResponseQuestRerollMessage>(
        [](const auto &answer) { NetworkEvents::OnQuestRerolled(answer); });
}
