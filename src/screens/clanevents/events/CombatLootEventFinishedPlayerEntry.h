#pragma once

#include "screens/inventory/ItemTile.h"
#include "state/clanevents/ClanEventFight.h"
#include "ui/Rows.h"

/// What somebody has won in the fight for loot, and the damage that he has dealt.
class CombatLootEventFinishedPlayerEntry : public Screen
{
    SCREEN(CombatLootEventFinishedPlayerEntry)
    WIDGET(username)
    WIDGET(damage)
    ROWS(ItemTile, receivedItems)

public:
    using Screen::Screen;

    void Setup(const ClanEventWinner &winner);
};
