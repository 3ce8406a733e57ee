#pragma once

#include "screens/combat/CombatPlayerPanelEntry.h"

struct EnemyHitsPlayerMessage;

/// The player himself in his fight.
class CombatSoloPlayerPanelEntry : public CombatPlayerPanelEntry
{
public:
    explicit CombatSoloPlayerPanelEntry(Screen *parent);

private:
    void Refresh();
    void MoveBar();

    double attackInterval = 0; ///< in seconds
};
