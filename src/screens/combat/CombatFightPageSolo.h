#pragma once

#include "screens/chat/ChatButton.h"
#include "screens/combat/CombatEnemyPanelEntry.h"
#include "screens/combat/CombatFoodUI.h"
#include "screens/combat/CombatHeaders.h"
#include "screens/combat/CombatLootPanel.h"
#include "screens/combat/CombatSoloPlayerPanelEntry.h"
#include "screens/combat/CombatStyleSelection.h"
#include "ui/motion/ParticleEffect.h"

struct PlayerHitsEnemyMessage;

/// The player's fight against one monster, blow by blow, over the whole window. The fight itself is the
/// `FightManager`'s, and goes on without this page.
class CombatFightPageSolo : public Screen
{
    SCREEN(CombatFightPageSolo)
    WIDGET(area) ///< all of it
    CHILD(CombatSoloPlayerPanelEntry, player)
    CHILD(CombatStyleSelection, styles)
    CHILD(CombatEnemyPanelEntry, enemy)
    CHILD(CombatHeaders, headers)
    CHILD(CombatFoodUI, food)
    CHILD(CombatLootPanel, loot)
    WIDGET(escape)    ///< steps away, and the fight goes on
    WIDGET(quickExit) ///< ends the fight and takes the loot along
    WIDGET(endBossRun)
    WIDGET(statistics)
    CHILD(ChatButton, chat) ///< the header is out of sight

public:
    explicit CombatFightPageSolo(Screen *above);

protected:
    void OnShown() override;
    void OnHidden() override;

private:
    void SetupFight();
    Routine<> PlayEntry();
    void OnPlayerAttack(const PlayerHitsEnemyMessage &hit);
    void ShowDeath();
    void OnEndBossRunButtonPressed();
    static void OnStatisticsButtonPressed();
    void ShowButtons();
    void PlayAt(const Widget &place, ParticleEffectType effect, double seconds) const;
};
