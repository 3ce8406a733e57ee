/*
 * Puts the quest list, the quick start popup and the reward popup into a state worth a picture.
 * The list goes through the server: Fill writes the quests there and the client then requests its
 * popup. The other two popups are opened directly on the client with prepared data, so they need
 * no quests on the server.
 */
#include "messages/TaskMessages.h"
#include "server/quests/Quests.h"
#include "tests/stories/Screenshot.h"
#include "tests/stories/quests/PlayerQuestStory.h"

using enum QuestType;

namespace
{
/// Fills the list with quests in every state.
class FullListStory : public PlayerQuestStory
{
protected:
    void Fill()
    {
        Ann().AddItem(SampleItems::Gold, 12'345);
        SetQuests({});
        int count = 0;
        for (const auto &[skill, quests] : QuestDatabase::Quests)
            for (const auto *quest : quests) {
                // Leaves at most 16 quests; the outer loop runs on, but adds nothing more.
                if (++count > 16)
                    continue;
                server->Quests.Put(Ann(), Daily, *quest, 10 + count);
                // Put has just added this quest, so it is the last in the list.
                auto &entry = server->Quests.ListsOf(Ann()).Find(Daily)->Quests.back();
                // The modulo keeps unfinished quests below their requirement, while counts 3, 7,
                // 11 and 15 get the full number.
                entry.Completions =
                    count % 4 == 3 ? entry.RequiredCompletions : count % entry.RequiredCompletions;
                // Agrees with the completions above: 3 and 11 can be claimed, 7 and 15 have been
                // claimed, and the other counts are in progress.
                entry.QuestState = count % 8 == 3   ? QuestState::CompletedRewardNotClaimed
                                   : count % 8 == 7 ? QuestState::CompletedRewardClaimed
                                                    : QuestState::InProgress;
            }
    }
};
} // namespace

SCREENSHOT(FullListStory, QuestsPopup, QuestsPopupContent, QuestEntry, SelectedQuestInfo,
           SelectedPetDropEntry)
{
    Fill();
    Play(Ann());
    Tasks().RequestTask(TaskType::Mining, 0, false);
    Synchronize();
    // The request and its answer pass through the server, so the row exists only after the next
    // synchronization.
    Client().Quests.RequestPopup();
    Synchronize();
    AdvanceTime(0.3);
    Row(QuestEasyCopperOre).button.click();
}

SCREENSHOT(PlayerQuestStory, QuestQuickStartPopup, QuickStartOption)
{
    Play(Ann());
    Popups::Open<QuestQuickStartPopup>(*QuestDatabase::TryLoadQuestByType(QuestEasySprucePlank));
    Popup<QuestQuickStartPopup>().options[1].button.click();
}

SCREENSHOT(PlayerQuestStory, QuestRewardClaimedPopup)
{
    Play(Ann());
    Popups::Open<QuestRewardClaimedPopup>(
        ClaimedQuestRewardMessage{.QuestType = QuestEasyCopperOre,
                                  .ItemId = SampleItems::Gold,
                                  .ItemAmount = 1200,
                                  .ReceivedExperience = 2400,
                                  .ReceivedExperienceSkill = std::uint8_t(Skill::Mining),
                                  .ReceivedPetItemId = 749},
        *QuestDatabase::TryLoadQuestByType(QuestEasyCopperOre));
}
