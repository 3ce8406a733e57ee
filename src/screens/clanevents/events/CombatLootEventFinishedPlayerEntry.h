#pragma once

#include "screens/inventory/ItemTile.h"
#include "state/clanevents/ClanEventFight.h"
#include "ui/Rows.h"

/// The items that one player has received in a combat loot event, and the damage dealt.
class CombatLootEventFinishedPlayerEntry : public Screen
{
    SCREEN(CombatLootEventFinishedPlayerEntry)
    WIDGET(username)
    WIDGET(damage)
    ROWS(ItemTile, receivedItems)

public:
    using Screen::Screen;

    void Setup(const ClanEventLootReceiver &winner);
};
