#pragma once

#include "messages/PayloadRecords.h"
#include "screens/inventory/ItemTile.h"

/// Something that the last kill has brought, and to whom.
class ClanBossLootEntry : public Screen
{
    SCREEN(ClanBossLootEntry)
    CHILD(ItemTile, item)
    WIDGET(username)

public:
    using Screen::Screen;

    void Setup(const ClanBossLoot &won);
};
