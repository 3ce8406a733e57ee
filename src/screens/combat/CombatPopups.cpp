#include "screens/combat/CombatPopups.h"

#include "screens/combat/BossDefeatedPopup.h"
#include "screens/combat/CombatLootPopup.h"
#include "screens/combat/CombatTaskStatsPopup.h"
#include "screens/combat/LoginPopupCombatOfflineProgression.h"
#include "screens/combat/PvMStatsPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterCombatPopups(PopupManager &popups)
{
    popups.Register<BossDefeatedPopup>();
    popups.Register<CombatLootPopup>();
    popups.Register<CombatTaskStatsPopup>();
    popups.Register<LoginPopupCombatOfflineProgression>();
    popups.Register<PvMStatsPopup>();
}
