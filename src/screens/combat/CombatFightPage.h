#pragma once

#include "screens/chat/ChatButton.h"
#include "screens/combat/CombatEnemyPanelEntry.h"
#include "screens/combat/CombatFoodUI.h"
#include "screens/combat/CombatLootPanel.h"
#include "screens/combat/CombatPlayerPanelEntry.h"
#include "screens/combat/CombatStyleSelection.h"
#include "screens/combat/SkillsAndProtectionsPanel.h"
#include "ui/motion/ParticleEffect.h"

struct PlayerHitsEnemyMessage;

/// Shows the fight against one monster in the whole window. `FightManager` runs the fight, also while this
/// page is hidden. Derived classes show the players.
class CombatFightPage : public ViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    WIDGET(wholePage)
    CHILD(CombatStyleSelection, styles)
    CHILD(CombatEnemyPanelEntry, enemy)
    CHILD(SkillsAndProtectionsPanel, skillsAndProtections)
    CHILD(CombatFoodUI, food)
    CHILD(CombatLootPanel, loot)
    WIDGET(leaveView) ///< opens the home page; the fight continues
    WIDGET(quickExit) ///< ends the fight and collects the loot
    WIDGET(endBossRun)
    WIDGET(statistics)
    /// Replaces the chat button of the header, which is hidden during a fight.
    CHILD(ChatButton, chat)

protected:
    explicit CombatFightPage(ViewModel *parent);

    void OnShown() override;
    void OnHidden() override;

    /// Returns the panels in the order in which they slide in.
    virtual std::vector<CombatPlayerPanelEntry *> PlayerPanels() = 0;
    /// Shows the current state of the fight, which may have been running for hours.
    virtual void ShowFight();
    virtual double SlideInSeconds() const = 0; ///< the duration of one player's slide-in animation
    void PlayEffectAt(const Widget &target, ParticleEffectType effect, double seconds) const;

private:
    Routine<> PlaySlideIn();
    void OnPlayerAttack(const PlayerHitsEnemyMessage &hit);
    void ShowDeath();
    void OnEndBossRunButtonPressed();
    static void OnStatisticsButtonPressed();
    void ShowButtons();
};
