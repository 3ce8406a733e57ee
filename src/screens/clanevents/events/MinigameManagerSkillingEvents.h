#pragma once

#include "screens/clanevents/events/ClanEventPlayerSkilling.h"
#include "ui/LazyRows.h"

/// Shows the running clan event ("minigame") if it is a skilling event: the points of all participants, and
/// the player's "power", which is the number of points added at each interval.
class MinigameManagerSkillingEvents : public ViewModel
{
    VIEW_MODEL(MinigameManagerSkillingEvents)
    WIDGET(skill) ///< the icon of the event's skill
    WIDGET(powerFromSkill)
    WIDGET(powerFromBoosts)
    WIDGET(totalPower)
    LAZY_ROWS(ClanEventPlayerSkilling, std::string, players)

public:
    explicit MinigameManagerSkillingEvents(ViewModel *parent);

private:
    void SetupStats();
};
