#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"

/// The total loot that one player has received in this fight.
class ClanBossPlayerLootEntry : public ViewModel
{
    VIEW_MODEL(ClanBossPlayerLootEntry)
    WIDGET(name)
    ROWS(ItemTile, receivedItems)

public:
    /// The player's name, and the amount of each received item by item id.
    using PlayerLoot = std::pair<std::string, OrderedMap<int, int>>;

    using ViewModel::ViewModel;

    void Setup(const PlayerLoot &loot);
};
