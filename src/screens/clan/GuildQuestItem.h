#pragma once

#include "data/clan/GuildRecords.h"
#include "ui/ViewModel.h"

struct Item;
struct JobTask;

/// A row in the list of the clan's daily quests. A click opens the popup for handing in items, or the lobby
/// for fighting the monster.
class GuildQuestItem : public ViewModel
{
    VIEW_MODEL(GuildQuestItem)
    WIDGET(button)
    WIDGET(amount)
    WIDGET(completed)
    WIDGET(clickHint) ///< describes the effect of a click, or is empty if there is none

public:
    explicit GuildQuestItem(ViewModel *parent);

    void SetupSkilling(const DailyGuildQuest &quest);
    void SetupCombat(const DailyGuildQuest &quest);

private:
    /// Shows an empty, disabled row if the quest's item or monster is unknown.
    void ShowProgress(const DailyGuildQuest &quest);
    std::string DescribeClick() const;
    void OnClick() const;

    const Item *item = nullptr;
    const JobTask *monster = nullptr;
    DailyGuildQuest shownQuest{.EntityId = -1};
};
