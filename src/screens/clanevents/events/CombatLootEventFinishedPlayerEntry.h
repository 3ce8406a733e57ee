#pragma once

#include "screens/inventory/ItemTile.h"
#include "state/clanevents/ClanEventFight.h"
#include "ui/Rows.h"

/// The items that one player has received in a combat loot event, and the damage dealt.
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
