#pragma once

#include "screens/combat/CombatPlayerPanelEntry.h"

struct EnemyHitsPlayerMessage;

/// The player's own panel in a fight without a group.
class CombatSoloPlayerPanelEntry : public CombatPlayerPanelEntry
{
public:
    explicit CombatSoloPlayerPanelEntry(ViewModel *parent);

private:
    void Refresh();
    void MoveBar();

    double attackInterval = 0; ///< in seconds
};
