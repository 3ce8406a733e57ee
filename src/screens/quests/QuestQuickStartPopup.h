#pragma once

#include "data/quests/QuestDatabase.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// An option in the quick-start popup: what the player does after the quest.
class QuickStartOption : public ViewModel
{
    VIEW_MODEL(QuickStartOption)
    WIDGET(button)
    WIDGET(selection) ///< Visible while this option is selected.

public:
    const int Index; ///< The value of the option in the enum `QuestPlayerAction`.

    QuickStartOption(ViewModel *parent, int index);

    bool Selected() const { return selection.IsVisible(); }
};

/// Lets the player choose what happens after the quest, before its task starts.
class QuestQuickStartPopup : public BaseHardPopup
{
    VIEW_MODEL(QuestQuickStartPopup)
    WIDGET(title)
    ROWS(QuickStartOption, options)
    WIDGET(confirm)

public:
    QuestQuickStartPopup();

    void Setup(const QuestEntryInfo &quest);

private:
    void OnQuickStartButtonPressed(int index);
    /// Returns `nullptr` if no option is selected.
    const QuickStartOption *GetSelectedOption() const;
    void OnConfirmButtonPressed();

    const QuestEntryInfo *quest = nullptr;
    Subscriptions presses;
};
