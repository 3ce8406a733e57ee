#pragma once

#include "screens/clanevents/bosses/ClanBossFightPlayerEntry.h"
#include "screens/combat/CombatActiveStaticPopup.h"
#include "screens/combat/CombatEnemyPanelEntry.h"
#include "ui/LazyRows.h"
#include "ui/navigation/ActivityView.h"

/// Shows the fight against a clan boss in place of the normal game window. The player can leave this view
/// while the fight continues, and return to it from a banner.
class ClanBossFightPage : public ActivityView
{
    VIEW_MODEL(ClanBossFightPage)
    CHILD(CombatEnemyPanelEntry, enemy)
    LAZY_ROWS(ClanBossFightPlayerEntry, std::uint8_t, fighters)
    WIDGET(sharedAttack) ///< progress towards the next attack, which all players make together
    WIDGET(runtime)
    WIDGET(statistics)
    WIDGET(loot)
    WIDGET(leaveView)
    WIDGET(leaveFight)

public:
    ClanBossFightPage(ViewModel *parent, GameFrame &frame);

private:
    void OnStart();
    void OnEnd();
    void LeaveBossFightView();
    void ReturnToBossFightView();
    void OnPageVisibilityChanged(bool isVisible);
    void SetupEnemy();
    void ShowFighters();
    void ShowRuntime();
    void ShowSharedAttack();
    static void OnStatsButtonPressed();
    static void OnLeaveEventButtonPressed();

    Subscriptions subscriptions; ///< for events that are also handled while another page is open
};
