#include "screens/combat/CombatPopups.h"

#include "screens/combat/BossDefeatedPopup.h"
#include "screens/combat/CombatLootPopup.h"
#include "screens/combat/CombatTaskStatsPopup.h"
#include "screens/combat/LoginPopupCombatOfflineProgression.h"
#include "screens/combat/PvMStatsPopup.h"
#include "screens/combat/group/EmojiSelectionPopup.h"
#include "screens/combat/group/GroupCombatLootPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterCombatPopups(PopupManager &popups)
{
    popups.Register<BossDefeatedPopup>();
    popups.Register<CombatLootPopup>();
    popups.Register<CombatTaskStatsPopup>();
    popups.Register<EmojiSelectionPopup>();
    popups.Register<GroupCombatLootPopup>();
    popups.Register<LoginPopupCombatOfflineProgression>();
    popups.Register<PvMStatsPopup>();
}
