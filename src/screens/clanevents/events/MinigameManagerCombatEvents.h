#pragma once

#include "screens/clanevents/events/ClanEventPlayerCombat.h"
#include "screens/clanevents/events/ClanEventPlayerCombatLoot.h"
#include "ui/LongRows.h"

/// The fight of many against one big enemy.
class MinigameManagerCombatEvents : public Screen
{
    SCREEN(MinigameManagerCombatEvents)
    WIDGET(enemy) ///< his name and picture
    WIDGET(health)
    LONG_ROWS(ClanEventPlayerCombat, std::string, players)
    LONG_ROWS(ClanEventPlayerCombatLoot, std::string, lootPlayers) ///< one of the two lists is empty

public:
    explicit MinigameManagerCombatEvents(Screen *above);

Q_SIGNALS:
    void itemDropped();

private:
    void ShowParticipants();
    void ShowHealth();
};
