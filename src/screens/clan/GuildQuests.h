#pragma once

#include "screens/clan/GuildQuestItem.h"
#include "ui/Rows.h"

/// The clan's daily quests, with the members who have contributed most and the time until the next quests.
class GuildQuests : public ViewModel
{
    VIEW_MODEL(GuildQuests)
    WIDGET(reward)
    WIDGET(countdown)
    ROWS(GuildQuestItem, skillingQuests)
    ROWS(GuildQuestItem, combatQuests)
    WIDGET(skillingContributors) ///< the members who have contributed most, one per line
    WIDGET(combatContributors)

public:
    explicit GuildQuests(ViewModel *parent);

private:
    void Refresh();
    void ShowCountdown();
};
