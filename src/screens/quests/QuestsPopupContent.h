#pragma once

#include "screens/quests/SelectedQuestInfo.h"

struct TaskStartedMessage;

/// The quests of the day, or those of the week, and the chosen one beside them.
class QuestsPopupContent : public Screen
{
    SCREEN(QuestsPopupContent)
    ROWS(QuestEntry, quests)
    WIDGET(headerInfo)
    WIDGET(actionState) ///< what the player has chosen for the time after the quest
    WIDGET(reset)
    CHILD(SelectedQuestInfo, selectedQuest) ///< shown while one is chosen

public:
    const QuestPeriodType Type;

    QuestsPopupContent(Screen *parent, QuestPeriodType type);

    /// Forgets the order of the rows.
    void ResetQuests();

protected:
    void OnHidden() override { SelectQuest({}); }

private:
    void Refresh();
    void ArrangeQuests();
    void PlaceRow(size_t place, const NetworkQuestEntry &entry);
    /// The number of rows for a quest that has none.
    size_t FindRow(QuestType quest);
    void UpdateActiveQuestsInfoText();
    void SetupActionState();
    void ShowReset();
    int CountRerolls() const;

    /// Nothing for none.
    void SelectQuest(std::optional<QuestType> quest);
    void OnQuestEntryClicked(const QuestEntry &row);
    void OnTaskStarted(const TaskStartedMessage &started);

    std::optional<QuestType> selected;
};
