/*
 * Keeps the rows of one period's quests in step with the player's data. `Refresh` does most of the
 * work: after a change to quests, inventory, levels, task or combat, it sorts and reuses the rows,
 * then renews the selection, the header and the line about the next action. The selection is
 * stored as a quest type, not as a row index, because sorting moves the rows. When the task of the
 * selected quest starts, `OnTaskStarted` leaves the popup for the page of that task.
 */
#include "screens/quests/QuestsPopupContent.h"

#include <algorithm>
#include <set>

#include "data/quests/QuestRules.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "messages/TaskMessages.h"
#include "screens/quests/QuestAppearance.h"
#include "screens/skilling/TaskPages.h"
#include "session/NetworkEvents.h"
#include "state/combat/CombatStateManager.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
PlayerQuests &Quests()
{
    return PlayerData::Instance().Quests;
}

/// Returns the player's daily or weekly quests. The list is empty until the server has sent the quests.
const std::vector<NetworkQuestEntry> &QuestsOf(QuestPeriodType period)
{
    // Static, because the function returns a reference that must stay valid after the call.
    static const std::vector<NetworkQuestEntry> none;
    const auto *list = Quests().Find(period);
    return list ? list->Quests : none;
}

/// Sort order: quests with a reward to claim, then unfinished ones by progress. Claimed ones come last.
std::pair<int, float> SortKeyOf(const NetworkQuestEntry &quest)
{
    // Progress is negated so that the quest closest to its end comes first: 0.75 gives {1, -0.75},
    // which sorts before {1, -0.25}. States without a case of their own go between the unfinished
    // and the claimed quests.
    switch (quest.QuestState) {
    case QuestState::CompletedRewardNotClaimed:
        return {0, 0};
    case QuestState::InProgress:
        return {1, -quest.GetProgress()};
    case QuestState::CompletedRewardClaimed:
        return {3, 0};
    default:
        return {2, 0};
    }
}

// Looks at both periods, whichever list asks, because the choice of the next action is not kept
// per period.
bool IsDoingAnyQuest()
{
    return std::ranges::any_of(
        std::array{QuestPeriodType::Daily, QuestPeriodType::Weekly}, [](QuestPeriodType period) {
            return std::ranges::any_of(QuestsOf(period), [](const NetworkQuestEntry &quest) {
                return QuestAppearance::IsTaskRunning(*QuestDatabase::TryLoadQuestByType(quest.QuestType));
            });
        });
}
} // namespace

QuestsPopupContent::QuestsPopupContent(ViewModel *parent, QuestPeriodType type)
    : ViewModel(parent), Type(type)
{
    selectedQuest.SetActive(false);
    KeepFresh([this] { Refresh(); }, PlayerQuests::OnChanged, PlayerInventory::OnInventoryUpdated,
              PlayerSkills::OnLevelUp, TaskManager::OnStartTask, TaskManager::OnCancelTask,
              CombatStateManager::OnStateChanged);
    // The countdown needs its own timer, since time passes without any of the events above.
    Every(1, [this] { ShowReset(); });
    WhileActive(NetworkEvents::OnTaskStartedMessageReceived,
                [this](const TaskStartedMessage &started) { OnTaskStarted(started); });
    // The event is shared by the rows of the class, so the pressed row comes as an argument.
    WhileActive(QuestEntry::OnQuestEntryPressed, [this](const QuestEntry &row) { OnQuestEntryClicked(row); });
}

void QuestsPopupContent::ResetQuests()
{
    // Comes first, so that the details are hidden before the row they describe is removed.
    SelectQuest({});
    quests.Clear();
}

void QuestsPopupContent::Refresh()
{
    // Has to come first, because the selection and the counts in the header are read from the
    // rows.
    ArrangeQuests();
    // Selecting the same quest again renews its details, or clears the selection if its row is
    // gone.
    SelectQuest(selected);
    UpdateActiveQuestsInfoText();
    SetupActionState();
}

/// Sorts the quests. Quests with equal progress keep their current order.
void QuestsPopupContent::ArrangeQuests()
{
    // A copy, so that the filtering and sorting below leave the player's data as it is.
    auto entries = QuestsOf(Type);
    // Removes duplicates, because `FindRow` expects one entry per quest.
    std::set<QuestType> seenTypes;
    std::erase_if(entries, [&](const auto &entry) { return !seenTypes.insert(entry.QuestType).second; });
    // Cuts before sorting, so the limit keeps the first quests of the player's list, not the best
    // placed ones. With a limit of 3, a fourth quest is dropped even if its reward is waiting.
    entries.resize(std::min(entries.size(), QuestRules::GetMaxQuestsShown(Type)));
    // The current row breaks ties. A quest without a row gets the number of rows, so it goes
    // behind known quests with the same key, and the stable sort keeps several new ones in list
    // order. The rows must not change until the sort is done.
    std::ranges::stable_sort(entries, {}, [this](const NetworkQuestEntry &entry) {
        return std::pair(SortKeyOf(entry), FindRow(entry.QuestType));
    });
    // Places the rows from the front, so surplus ones collect at the end. With rows A, B, C and
    // entries C, A, the row C goes to 0, A ends at 1, and B is left last for the loop below to
    // remove.
    for (size_t i = 0; i < entries.size(); ++i)
        PlaceRow(i, entries[i]);
    while (quests.Size() > entries.size())
        quests.RemoveLast();
}

/// Inserts the quest's row, or moves the existing row, so that it keeps its progress bar and keyboard focus.
void QuestsPopupContent::PlaceRow(size_t index, const NetworkQuestEntry &entry)
{
    const auto row = FindRow(entry.QuestType);
    if (row == quests.Size()) {
        quests.Insert(index, Type, entry);
    } else {
        quests.Move(row, index);
        // The moved row still holds its earlier entry, so it is given the new state and progress
        // here.
        quests[index].Setup(entry);
    }
}

size_t QuestsPopupContent::FindRow(QuestType quest)
{
    size_t row = 0;
    while (row < quests.Size() && quests[row].NetworkEntry().QuestType != quest)
        ++row;
    return row;
}

void QuestsPopupContent::UpdateActiveQuestsInfoText()
{
    // Counts the rows, not the player's list, so the numbers match what is shown after duplicates
    // and the limit.
    const auto count = [this](QuestState state) {
        int number = 0;
        for (const QuestEntry &row : quests)
            number += row.NetworkEntry().QuestState == state;
        return std::to_string(number);
    };
    headerInfo.SetText(GetLocalizedValue(
        "quests_popup_header_info", std::to_string(quests.Size()), count(QuestState::InProgress),
        count(QuestState::CompletedRewardNotClaimed), count(QuestState::CompletedRewardClaimed),
        std::to_string(CountRerolls()), std::to_string(QuestRules::GetMaxQuestsShown(Type))));
}

void QuestsPopupContent::SetupActionState()
{
    const auto &choice = Quests().Choice();
    // A choice alone is not enough: the line stays hidden while no quest task of either period is
    // running.
    actionAfterQuest.SetVisible(choice && IsDoingAnyQuest());
    if (!choice)
        return;
    // Uses the same keys as `QuestQuickStartPopup`, again one higher than the value of the action.
    const auto action = "quest_player_action_localization_" + std::to_string(int(choice->Action) + 1);
    const auto *task = choice->TaskBeforeQuests;
    actionAfterQuest.SetText(task
                                 ? GetLocalizedValue("quest_player_action_active_state",
                                                     GetLocalizedValue(action), GetLocalizedValue(task->Name))
                                 : GetLocalizedValue("quest_player_action_state", GetLocalizedValue(action)));
}

void QuestsPopupContent::ShowReset()
{
    // Read once, so that the countdown and the reset it leads to are based on the same moment.
    const auto now = GameTime::Now();
    const auto key =
        Type == QuestPeriodType::Daily ? "time_until_daily_quest_reset" : "time_until_weekly_quest_reset";
    reset.SetText(
        GetLocalizedValue(key) + LocalizationManager::Colon() +
        LocalizationManager::GetLocalizedTimerWithTwoValues(now, QuestRules::GetNextReset(Type, now)));
}

int QuestsPopupContent::CountRerolls() const
{
    // Without a list there are no rerolls, which also disables the reroll button in the details.
    const auto *list = Quests().Find(Type);
    return list ? list->AvailableRerolls : 0;
}

void QuestsPopupContent::SelectQuest(std::optional<QuestType> quest)
{
    // Without a quest this is the number of rows, an index that matches none, so the loop removes
    // every selection mark.
    const auto selectedRow = quest ? FindRow(*quest) : quests.Size();
    for (size_t i = 0; i < quests.Size(); ++i)
        quests[i].SetSelected(i == selectedRow);
    const bool exists = selectedRow < quests.Size();
    // Forgets a quest that has no row, so that it does not become selected by itself if it returns
    // later.
    selected = exists ? quest : std::nullopt;
    if (exists)
        selectedQuest.Setup(quests[selectedRow], CountRerolls() > 0);
    selectedQuest.SetActive(exists);
}

void QuestsPopupContent::OnQuestEntryClicked(const QuestEntry &row)
{
    // A press on the selected row clears the selection.
    if (row.IsSelected())
        SelectQuest({});
    else
        SelectQuest(row.NetworkEntry().QuestType);
}

/// Opens the page of the started task if it is the task of the quest that is selected in this popup. Ignores
/// all other tasks.
void QuestsPopupContent::OnTaskStarted(const TaskStartedMessage &started)
{
    const auto type = TaskType(started.TaskType);
    const auto *quest = selected ? QuestDatabase::TryLoadQuestByType(*selected) : nullptr;
    auto *page = TaskPages::Find(type);
    if (!quest || !page || !QuestRules::IsTarget(*quest, type, started.TaskId))
        return;
    // Changing the page closes this popup and clears `selected`, so only `quest` is used from here on.
    auto &navigation = NavigationManager::Instance();
    navigation.SelectTab(page->ContentType());
    // Selecting the tab need not lead to this page, so the panel is changed only if the page is
    // really the active one.
    if (navigation.ActivePage() == page)
        page->Panels()->SelectPanel(quest->TaskPageTargetIndex);
    PopupManager::Instance().ClosePopupIfActive(HardPopup::QuestsPopup);
    Popups::ShowLocalizedToast("task", "task_started",
                               {Markup::Localized(QuestRules::FindTargetTask(*quest)->Name)});
}
