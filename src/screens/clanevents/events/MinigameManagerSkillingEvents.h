#pragma once

#include "screens/clanevents/events/ClanEventPlayerSkilling.h"
#include "ui/LazyRows.h"

/// A skilling event: the player's power, and the points of all participants.
class MinigameManagerSkillingEvents : public Screen
{
    SCREEN(MinigameManagerSkillingEvents)
    WIDGET(skill) ///< the icon of the event's skill
    WIDGET(skillPower)
    WIDGET(boostsPower)
    WIDGET(totalPower)
    LAZY_ROWS(ClanEventPlayerSkilling, std::string, players)

public:
    explicit MinigameManagerSkillingEvents(Screen *parent);

private:
    void SetupStats();
};
