#pragma once

#include "screens/clanevents/events/CombatLootEventFinishedPlayerEntry.h"
#include "ui/popups/BaseHardPopup.h"

/// What the fight for loot has brought to whom, so far or at its end.
class ClanCombatLootEventFinishedPopup : public BaseHardPopup
{
    SCREEN(ClanCombatLootEventFinishedPopup)
    WIDGET(title)
    ROWS(CombatLootEventFinishedPlayerEntry, players)
    WIDGET(noRewards)

public:
    ClanCombatLootEventFinishedPopup();

    void Setup(bool isAtTheEnd = false);
};
