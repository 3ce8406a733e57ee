#pragma once

#include "screens/combat/CombatFightPage.h"
#include "screens/combat/CombatSoloPlayerPanelEntry.h"
#include "screens/tutorial/TutorialUninteractableHighlight.h"

/// The fight of a single player against a monster.
class CombatFightPageSolo : public CombatFightPage
{
    VIEW_MODEL(CombatFightPageSolo)
    CHILD(CombatSoloPlayerPanelEntry, player)

public:
    explicit CombatFightPageSolo(ViewModel *parent);

protected:
    void OnHidden() override;

private:
    std::vector<CombatPlayerPanelEntry *> PlayerPanels() override { return {&player}; }
    double SlideInSeconds() const override { return 0.4; }

    void BeginTutorialFight();
    void EndTutorialFight();

    TutorialUninteractableHighlight playerHighlight{player.body};
    TutorialUninteractableHighlight enemyHighlight{enemy.body};
};
