#pragma once

#include "screens/clanevents/events/ClanEventPlayerSkilling.h"
#include "ui/LazyRows.h"

/// The view of a running skilling event: the player's "power", which is the number of points added at each
/// interval, and the points of all participants.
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
