/*
 * Shows one quest and lets the player claim its reward. `Setup` copies the network entry, looks up
 * the quest's fixed data and derives texts and marks from the two, so it must run again whenever
 * progress or the player's activity changes. Clicks leave as an event or as a claim message.
 */
#include "screens/quests/QuestEntry.h"

#include "data/quests/QuestRules.h"
#include "engine/LocalizationManager.h"
#include "messages/TaskMessages.h"
#include "screens/quests/QuestAppearance.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

QuestEntry::QuestEntry(ViewModel *parent, QuestPeriodType period, const NetworkQuestEntry &entry)
    : ViewModel(parent), PeriodType(period)
{
    // Set here and not in `Setup`, so that a progress update keeps the selection.
    SetSelected(false);
    Setup(entry);
    WhileActive(button.OnClick, [this] { OnQuestEntryPressed(*this); });
    WhileActive(claim.OnClick, [this] { OnClaimRewardButtonPressed(); });
}

void QuestEntry::Setup(const NetworkQuestEntry &newEntry)
{
    entry = newEntry;
    info = QuestDatabase::TryLoadQuestByType(entry.QuestType);
    QuestAppearance::ShowIcon(button, *info);
    button.SetText(LocalizationManager::GetLocalizedValue(info->TitleLocKey));
    description.SetText(QuestAppearance::Describe(*info, entry.RequiredCompletions));
    completions.SetText(QuestAppearance::DescribeCompletions(entry));
    completions.SetValue(entry.GetProgress(), 0.25);
    taskRunning.SetVisible(QuestAppearance::ActivityContributesTo(*info));
    const bool lacksLevel = QuestAppearance::LacksLevel(*info);
    // The level comes first: if both level and materials are lacking, only the level is named.
    missing.SetText(
        LocalizationManager::GetLocalizedValue(lacksLevel ? "quest_lacks_level" : "quest_lacks_materials"));
    missing.SetVisible(lacksLevel ||
                       !QuestDatabase::HaveResourcesToCompleteQuest(*info, entry.CompletionsLeft()));
    // In other quest states, both of these stay hidden.
    claim.SetVisible(entry.QuestState == QuestState::CompletedRewardNotClaimed);
    claimed.SetVisible(entry.QuestState == QuestState::CompletedRewardClaimed);
}

void QuestEntry::OnClaimRewardButtonPressed() const
{
    // Exactly `SlotsNeededToClaim` free slots are enough. Sending does not mark the entry as
    // claimed; the buttons change at the next `Setup`.
    if (PlayerData::Instance().Inventory.GetFreeInventorySpace() < QuestRules::SlotsNeededToClaim)
        Popups::ShowError("not_enough_inventory_space");
    else
        NetworkClient::SendAndWait(
            ClaimQuestRewardMessage{.QuestType = entry.QuestType, .Period = PeriodType});
}
