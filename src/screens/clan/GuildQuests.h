#pragma once

#include "screens/clan/GuildQuestItem.h"
#include "ui/Rows.h"

/// The clan's quests of today, who has done most for them, and how long they last.
class GuildQuests : public Screen
{
    SCREEN(GuildQuests)
    WIDGET(reward)
    WIDGET(countdown)
    ROWS(GuildQuestItem, skillingQuests)
    ROWS(GuildQuestItem, combatQuests)
    WIDGET(skillingContributors) ///< a line for each rank
    WIDGET(combatContributors)

public:
    explicit GuildQuests(Screen *parent);

private:
    void Refresh();
    void ShowCountdown();
};
