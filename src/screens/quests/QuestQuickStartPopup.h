#pragma once

#include "data/quests/QuestDatabase.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// One of the things that can happen when a quest is complete.
class QuickStartOption : public Screen
{
    SCREEN(QuickStartOption)
    WIDGET(button)
    WIDGET(selection) ///< shown while it is the chosen one

public:
    const int Index; ///< a QuestPlayerAction

    QuickStartOption(Screen *parent, int index);

    bool Selected() const { return selection.IsVisible(); }
};

/// Before a quest's task begins, the player chooses what comes after it.
class QuestQuickStartPopup : public BaseHardPopup
{
    SCREEN(QuestQuickStartPopup)
    WIDGET(title)
    WIDGET(missing) ///< shown when the task would end before the quest is complete
    ROWS(QuickStartOption, options)
    WIDGET(confirm)

public:
    QuestQuickStartPopup();

    void Setup(const QuestEntryInfo &quest, int completionsLeft);

private:
    void ShowMissing(int completionsLeft);
    void OnQuickStartButtonPressed(int index);
    /// Null before the player has chosen.
    const QuickStartOption *GetSelectedOption() const;
    void OnConfirmButtonPressed();

    const QuestEntryInfo *quest = nullptr;
    Subscriptions presses;
};
