#pragma once

#include "data/clan/GuildRecords.h"
#include "ui/Screen.h"

struct Item;
struct JobTask;

/// One of the clan's daily quests. A press hands items in, or leads to the monster.
class GuildQuestItem : public Screen
{
    SCREEN(GuildQuestItem)
    WIDGET(button) ///< all of it
    WIDGET(amount)
    WIDGET(completed)
    WIDGET(whatToDo) ///< what a press does, where it does something

public:
    explicit GuildQuestItem(Screen *parent);

    void SetupSkilling(const DailyGuildQuest &quest);
    void SetupCombat(const DailyGuildQuest &quest);

private:
    /// It stays blank, and cannot be pressed, when there is no such item or monster.
    void ShowProgress(const DailyGuildQuest &quest);
    std::string DescribePress() const;
    void OnClick() const;

    const Item *item = nullptr;
    const JobTask *monster = nullptr;
    DailyGuildQuest shown{.EntityId = -1};
};
