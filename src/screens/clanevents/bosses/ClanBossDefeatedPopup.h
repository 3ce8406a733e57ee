#pragma once

#include "screens/clanevents/bosses/ClanBossLootEntry.h"
#include "screens/clanevents/bosses/ClanBossPlayerLootEntry.h"
#include "ui/LazyRows.h"
#include "ui/popups/BaseHardPopup.h"

/// The loot of a fight against a clan's boss: of the last kill, and of all together.
class ClanBossDefeatedPopup : public BaseHardPopup
{
    SCREEN(ClanBossDefeatedPopup)
    WIDGET(title)
    WIDGET(kills)
    LAZY_ROWS(ClanBossPlayerLootEntry, ClanBossPlayerLootEntry::Winner, players)
    LAZY_ROWS(ClanBossLootEntry, ClanBossLoot, mostRecentLoot)

public:
    ClanBossDefeatedPopup();

    /// After a kill it opens by itself, unless the player does not want that.
    void Setup(bool automaticallyOpened);

private:
    void Refresh();
};
