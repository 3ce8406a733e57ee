#pragma once

#include "screens/clanevents/events/ClanEventPlayerCombat.h"
#include "screens/clanevents/events/ClanEventPlayerCombatLoot.h"
#include "ui/LazyRows.h"

/// The view of a running combat event, in which many players fight one enemy.
class MinigameManagerCombatEvents : public ViewModel
{
    VIEW_MODEL(MinigameManagerCombatEvents)
    WIDGET(enemy)
    WIDGET(health)
    LAZY_ROWS(ClanEventPlayerCombat, std::string, players)
    /// The participants of a combat loot event. Other combat events use `players`.
    LAZY_ROWS(ClanEventPlayerCombatLoot, std::string, lootPlayers)

public:
    explicit MinigameManagerCombatEvents(ViewModel *parent);

Q_SIGNALS:
    void itemDropped();

private:
    void ShowParticipants();
    void ShowHealth();
};
