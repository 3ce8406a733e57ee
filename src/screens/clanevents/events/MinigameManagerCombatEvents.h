#pragma once

#include "screens/clanevents/events/ClanEventPlayerCombat.h"
#include "screens/clanevents/events/ClanEventPlayerCombatLoot.h"
#include "ui/LazyRows.h"

/// The fight of many against one big enemy.
class MinigameManagerCombatEvents : public Screen
{
    SCREEN(MinigameManagerCombatEvents)
    WIDGET(enemy) ///< his name and picture
    WIDGET(health)
    LAZY_ROWS(ClanEventPlayerCombat, std::string, players)
    LAZY_ROWS(ClanEventPlayerCombatLoot, std::string, lootPlayers) ///< one of the two lists is empty

public:
    explicit MinigameManagerCombatEvents(Screen *parent);

Q_SIGNALS:
    void itemDropped();

private:
    void ShowParticipants();
    void ShowHealth();
};
