#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"

/// All that somebody has won in this fight.
class ClanBossPlayerLootEntry : public Screen
{
    SCREEN(ClanBossPlayerLootEntry)
    WIDGET(name)
    ROWS(ItemTile, receivedItems)

public:
    using Winner = std::pair<std::string, OrderedMap<int, int>>; ///< with the amounts of his items

    using Screen::Screen;

    void Setup(const Winner &winner);
};
