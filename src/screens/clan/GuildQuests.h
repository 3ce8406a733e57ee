#pragma once

#include "screens/clan/GuildQuestItem.h"
#include "ui/Rows.h"

/// The clan's daily quests, with the members who have contributed most and the time until the next quests.
class GuildQuests : public Screen
{
    SCREEN(GuildQuests)
    WIDGET(reward)
    WIDGET(countdown)
    ROWS(GuildQuestItem, skillingQuests)
    ROWS(GuildQuestItem, combatQuests)
    WIDGET(skillingContributors) ///< one line per rank
    WIDGET(combatContributors)

public:
    explicit GuildQuests(Screen *parent);

private:
    void Refresh();
    void ShowCountdown();
};
