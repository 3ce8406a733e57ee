#pragma once

#include "screens/clanevents/bosses/ClanBossFightPlayerEntry.h"
#include "screens/combat/CombatActiveStaticPopup.h"
#include "screens/combat/CombatEnemyPanelEntry.h"
#include "ui/LazyRows.h"
#include "ui/navigation/ActivityView.h"

/// The fight against the clan's boss in place of the game's frame. The player may leave it running, and then
/// has a banner.
class ClanBossFightPage : public ActivityView
{
    SCREEN(ClanBossFightPage)
    CHILD(CombatEnemyPanelEntry, enemy)
    LAZY_ROWS(ClanBossFightPlayerEntry, std::uint8_t, fighters)
    WIDGET(sharedAttack) ///< to the next attack of all who fight
    WIDGET(runtime)
    WIDGET(statistics)
    WIDGET(loot)
    WIDGET(leaveView)
    WIDGET(leaveFight)

public:
    ClanBossFightPage(Screen *parent, GameFrame &frame);

private:
    void OnStart();
    void OnEnd();
    void LeaveBossFightView();
    void ReturnToBossFightView();
    void SetInView(bool inView);
    void SetupEnemy();
    void ShowFighters();
    void ShowRuntime();
    void ShowSharedAttack();
    static void OnStatsButtonPressed();
    static void OnLeaveEventButtonPressed();

    Subscriptions always; ///< also while the player looks at another page
};
