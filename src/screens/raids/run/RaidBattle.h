#pragma once

#include "screens/raids/run/RaidFighters.h"

/// A raid battle, with the party on one side and the enemies on the other.
class RaidBattle : public ViewModel
{
    VIEW_MODEL(RaidBattle)
    ROWS(RaidPlayerEntry, players)
    ROWS(RaidEnemyEntry, enemies)

public:
    explicit RaidBattle(ViewModel *parent);

private:
    void ShowPlayers();
    void ShowEnemies();
    void MoveBars();
};
