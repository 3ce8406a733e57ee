#pragma once

#include "screens/clanevents/events/CombatLootEventFinishedPlayerEntry.h"
#include "ui/popups/BaseHardPopup.h"

/// The loot that each player has received in a combat loot event. Opens at the end of the event, but the
/// player can also open it earlier.
class ClanCombatLootEventFinishedPopup : public BaseHardPopup
{
    VIEW_MODEL(ClanCombatLootEventFinishedPopup)
    WIDGET(title)
    ROWS(CombatLootEventFinishedPlayerEntry, players)
    WIDGET(noRewards)

public:
    ClanCombatLootEventFinishedPopup();

    void Setup(bool isAtTheEnd = false);
};
