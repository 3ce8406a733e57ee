#pragma once

#include "screens/clanevents/events/ClanEventPlayerSkilling.h"
#include "ui/LazyRows.h"

/// The race for points: what makes the player's power, and how far everybody is.
class MinigameManagerSkillingEvents : public Screen
{
    SCREEN(MinigameManagerSkillingEvents)
    WIDGET(skill) ///< its picture
    WIDGET(skillPower)
    WIDGET(boostsPower)
    WIDGET(totalPower)
    LAZY_ROWS(ClanEventPlayerSkilling, std::string, players)

public:
    explicit MinigameManagerSkillingEvents(Screen *parent);

private:
    void SetupStats();
};
