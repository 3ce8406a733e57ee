#pragma once

#include "data/quests/QuestDatabase.h"
#include "data/quests/QuestLists.h"
#include "ui/Screen.h"

/// One of the player's quests: what it asks for, how far it is, and the reward when it is complete.
class QuestEntry : public Screen
{
    SCREEN(QuestEntry)
    WIDGET(button)    ///< all of it, with title and icon
    WIDGET(selection) ///< shown while it is the chosen one
    WIDGET(description)
    WIDGET(completions)    ///< its value fills a bar
    WIDGET(beingCompleted) ///< the player is at it
    WIDGET(missing)        ///< resources for all that is left, or the level
    WIDGET(claim)
    WIDGET(claimed)

public:
    static inline Event<const QuestEntry &> OnQuestEntryPressed;

    QuestEntry(Screen *parent, QuestPeriodType period, const NetworkQuestEntry &entry);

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
