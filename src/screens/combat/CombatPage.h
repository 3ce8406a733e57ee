#pragma once

#include "screens/combat/CombatEnemyPanelEntry.h"
#include "screens/combat/CombatFoodUI.h"
#include "screens/combat/CombatStyleSelection.h"
#include "screens/combat/group/GroupLobby.h"
#include "screens/items/BaseInfoLogic.h"
#include "ui/navigation/Content.h"

/// The lobby that opens before a fight: the selected monster and the player's combat style, food and group.
class CombatPage : public ViewModel
{
    VIEW_MODEL(CombatPage)
    CHILD(CombatEnemyPanelEntry, enemy)
    CHILD(CombatStyleSelection, styles)
    CHILD(CombatFoodUI, food)
    CHILD(GroupLobby, group)
    WIDGET(startFight)
    WIDGET(leaveLobby)

public:
    explicit CombatPage(ViewModel *parent);

    /// Sets the page to which the player returns when leaving the lobby. The default is the list of monsters.
    void SetPreviousNavigationTab(Content content) { previousTab = content; }
    /// Opens the previous page. The lobby must already be closed.
    void GoBack();

protected:
    void OnShown() override { startFight.SetInteractable(true); }

private:
    void ShowMonster();
    void OnFightButtonPressed();
    void OnLeaveLobbyButtonPressed();
    Routine<> DisableFightButtonBriefly();

    CombatTaskInfoLogic enemyInfo{enemy.icon};
    Content previousTab = Content::Combat;
};
