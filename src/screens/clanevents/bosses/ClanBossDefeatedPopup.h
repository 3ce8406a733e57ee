#pragma once

#include "screens/clanevents/bosses/ClanBossLootEntry.h"
#include "screens/clanevents/bosses/ClanBossPlayerLootEntry.h"
#include "ui/LazyRows.h"
#include "ui/popups/BaseHardPopup.h"

/// Shows the loot of a clan boss fight: the items from the last kill, and the total for each player.
class ClanBossDefeatedPopup : public BaseHardPopup
{
    VIEW_MODEL(ClanBossDefeatedPopup)
    WIDGET(title)
    WIDGET(kills)
    LAZY_ROWS(ClanBossPlayerLootEntry, ClanBossPlayerLootEntry::PlayerLoot, players)
    LAZY_ROWS(ClanBossLootEntry, ClanBossLoot, mostRecentLoot)

public:
    ClanBossDefeatedPopup();

    /// `automaticallyOpened` is true after a kill. The popup then stays closed if the player has disabled it
    /// in the settings.
    void Setup(bool automaticallyOpened);

private:
    void Refresh();
};
