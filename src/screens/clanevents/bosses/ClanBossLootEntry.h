#pragma once

#include "messages/PayloadRecords.h"
#include "screens/inventory/ItemTile.h"

/// An item from the last kill, and the player who has received it.
class ClanBossLootEntry : public Screen
{
    SCREEN(ClanBossLootEntry)
    CHILD(ItemTile, item)
    WIDGET(username)

public:
    using Screen::Screen;

    void Setup(const ClanBossLoot &loot);
};
