#pragma once

#include "screens/combat/CombatFightPage.h"
#include "screens/combat/CombatSoloPlayerPanelEntry.h"

/// The player alone against the monster.
class CombatFightPageSolo : public CombatFightPage
{
    SCREEN(CombatFightPageSolo)
    CHILD(CombatSoloPlayerPanelEntry, player)

public:
    explicit CombatFightPageSolo(Screen *above);

private:
    std::vector<CombatPlayerPanelEntry *> Fighters() override { return {&player}; }
    double EntrySeconds() const override { return 0.4; }
};
