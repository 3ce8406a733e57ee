#pragma once

#include "screens/quests/SelectedQuestInfo.h"

struct TaskStartedMessage;

/// The list of daily or weekly quests, with details of the selected one.
class QuestsPopupContent : public ViewModel
{
    VIEW_MODEL(QuestsPopupContent)
    ROWS(QuestEntry, quests)
    WIDGET(headerInfo)
    WIDGET(actionAfterQuest) ///< The action that follows the current quest.
    WIDGET(reset)
    CHILD(SelectedQuestInfo, selectedQuest) ///< Visible while a quest is selected.

public:
    const QuestPeriodType Type;

    QuestsPopupContent(ViewModel *parent, QuestPeriodType type);

    /// Removes all entries, so that the next refresh sorts them from scratch.
    void ResetQuests();

protected:
    void OnHidden() override { SelectQuest({}); }

private:
    void Refresh();
    void ArrangeQuests();
    void PlaceRow(size_t index, const NetworkQuestEntry &entry);
    /// Returns the index of the quest's entry, or the number of entries if the quest has none.
    size_t FindRow(QuestType quest);
    void UpdateActiveQuestsInfoText();
    void SetupActionState();
    void ShowReset();
    int CountRerolls() const;

    /// `std::nullopt` clears the selection.
    void SelectQuest(std::optional<QuestType> quest);
    void OnQuestEntryClicked(const QuestEntry &row);
    void OnTaskStarted(const TaskStartedMessage &started);

    std::optional<QuestType> selected;
};
