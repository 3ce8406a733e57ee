#pragma once

#include "screens/clanevents/events/ClanEventPlayerSkilling.h"
#include "ui/LongRows.h"

/// The race for points: what makes the player's power, and how far everybody is.
class MinigameManagerSkillingEvents : public Screen
{
    SCREEN(MinigameManagerSkillingEvents)
    WIDGET(skill) ///< its picture
    WIDGET(skillPower)
    WIDGET(boostsPower)
    WIDGET(totalPower)
    LONG_ROWS(ClanEventPlayerSkilling, std::string, players)

public:
    explicit MinigameManagerSkillingEvents(Screen *above);

private:
    void SetupStats();
};
