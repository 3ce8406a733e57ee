#pragma once

#include "messages/PayloadRecords.h"
#include "screens/inventory/ItemTile.h"

/// An item from the last kill, and the player who has received it.
class ClanBossLootEntry : public ViewModel
{
    VIEW_MODEL(ClanBossLootEntry)
    CHILD(ItemTile, item)
    WIDGET(username)

public:
    using ViewModel::ViewModel;

    void Setup(const ClanBossLoot &loot);
};
