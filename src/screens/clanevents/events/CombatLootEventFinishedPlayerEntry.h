#pragma once

#include "screens/inventory/ItemTile.h"
#include "state/clanevents/ClanEventFight.h"
#include "ui/Rows.h"

/// A row in the results of a combat loot event: a player, the received items and the damage dealt.
class CombatLootEventFinishedPlayerEntry : public ViewModel
{
    VIEW_MODEL(CombatLootEventFinishedPlayerEntry)
    WIDGET(username)
    WIDGET(damage)
    ROWS(ItemTile, receivedItems)

public:
    using ViewModel::ViewModel;

    void Setup(const ClanEventLootReceiver &winner);
};
