#pragma once

#include "data/quests/QuestDatabase.h"
#include "data/quests/QuestLists.h"
#include "ui/ViewModel.h"

/// One of the player's quests, with its progress. The reward can be claimed here when the quest is complete.
class QuestEntry : public ViewModel
{
    VIEW_MODEL(QuestEntry)
    WIDGET(button)    ///< The whole entry, with title and icon.
    WIDGET(selection) ///< Visible while the quest is selected.
    WIDGET(description)
    WIDGET(completions) ///< The value is the progress from 0 to 1.
    WIDGET(taskRunning) ///< Visible while the player's activity contributes to the quest.
    WIDGET(missing)     ///< Lists the resources or the level that the player lacks for the quest.
    WIDGET(claim)
    WIDGET(claimed)

public:
    static inline Event<const QuestEntry &> OnQuestEntryPressed;

    QuestEntry(ViewModel *parent, QuestPeriodType period, const NetworkQuestEntry &entry);

    void Setup(const NetworkQuestEntry &entry);
    void SetSelected(bool selected) { selection.SetVisible(selected); }
    bool IsSelected() const { return selection.IsVisible(); }

    const QuestPeriodType PeriodType;
    const QuestEntryInfo &QuestInfo() const { return *info; }
    const NetworkQuestEntry &NetworkEntry() const { return entry; }

private:
    void OnClaimRewardButtonPressed() const;

    NetworkQuestEntry entry;
    const QuestEntryInfo *info;
};
