#pragma once

#include "screens/combat/CombatEnemyPanelEntry.h"
#include "screens/combat/CombatFoodUI.h"
#include "screens/combat/CombatStyleSelection.h"
#include "screens/combat/group/GroupLobby.h"
#include "screens/items/BaseInfoLogic.h"
#include "ui/navigation/Content.h"

/// The lobby: the monster that the player has chosen, and how he is going to fight it.
class CombatPage : public Screen
{
    SCREEN(CombatPage)
    CHILD(CombatEnemyPanelEntry, enemy)
    CHILD(CombatStyleSelection, styles)
    WIDGET(weapon) ///< what he holds, and the arrows for it
    CHILD(CombatFoodUI, food)
    CHILD(GroupLobby, group)
    WIDGET(startFight)
    WIDGET(leaveLobby)

public:
    explicit CombatPage(Screen *parent);

    /// Where the player came from, if not from the monsters' own page. He goes back there when he leaves the
    /// lobby at once.
    void SetPreviousNavigationTab(Content content) { previousTab = content; }
    /// When the lobby is gone.
    void GoBack();

protected:
    void OnShown() override { startFight.SetInteractable(true); }

private:
    void ShowMonster();
    void ShowWeapon();
    void OnFightButtonPressed();
    void OnLeaveLobbyButtonPressed();
    Routine<> RestFightButton();

    CombatTaskInfoLogic enemyInfo{enemy.icon};
    Content previousTab = Content::Combat;
};
