#pragma once

#include "screens/chat/ChatButton.h"
#include "screens/combat/CombatEnemyPanelEntry.h"
#include "screens/combat/CombatFoodUI.h"
#include "screens/combat/CombatHeaders.h"
#include "screens/combat/CombatLootPanel.h"
#include "screens/combat/CombatPlayerPanelEntry.h"
#include "screens/combat/CombatStyleSelection.h"
#include "ui/motion/ParticleEffect.h"

struct PlayerHitsEnemyMessage;

/// A fight against one monster, blow by blow, over the whole window. The fight itself is the
/// `FightManager`'s, and goes on without this page. Who stands against the monster is for those who derive
/// from this to show.
class CombatFightPage : public Screen
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    WIDGET(area) ///< all of it
    CHILD(CombatStyleSelection, styles)
    CHILD(CombatEnemyPanelEntry, enemy)
    CHILD(CombatHeaders, headers)
    CHILD(CombatFoodUI, food)
    CHILD(CombatLootPanel, loot)
    WIDGET(escape)    ///< steps away, and the fight goes on
    WIDGET(quickExit) ///< ends the fight and takes the loot along
    WIDGET(endBossRun)
    WIDGET(statistics)
    CHILD(ChatButton, chat, ChannelId::combatteam) ///< the header is out of sight

protected:
    explicit CombatFightPage(Screen *parent);

    void OnShown() override;
    void OnHidden() override;

    /// Those who fight, as they come in one after the other.
    virtual std::vector<CombatPlayerPanelEntry *> Fighters() = 0;
    /// As the fight stands now: it may have gone on for hours.
    virtual void SetupFight();
    virtual double EntrySeconds() const = 0; ///< of each of them
    void PlayAt(const Widget &place, ParticleEffectType effect, double seconds) const;

private:
    Routine<> PlayEntry();
    void OnPlayerAttack(const PlayerHitsEnemyMessage &hit);
    void ShowDeath();
    void OnEndBossRunButtonPressed();
    static void OnStatisticsButtonPressed();
    void ShowButtons();
};
