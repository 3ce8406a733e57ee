#include "screens/skilling/SkillingPopups.h"

#include "screens/skilling/LoginPopup.h"
#include "screens/skilling/MissingIngredientsPopup.h"
#include "screens/skilling/PlunderingTaskInfoPopup.h"
#include "screens/skilling/SkillingTaskStatsPopup.h"
#include "screens/skilling/SymbolEnchantmentCreationPopup.h"
#include "screens/skilling/WeaponUpgradePopup.h"
#include "ui/popups/PopupManager.h"

void RegisterSkillingPopups(PopupManager &popups)
{
    popups.Register<LoginPopup>();
    popups.Register<MissingIngredientsPopup>();
    popups.Register<PlunderingTaskInfoPopup>();
    popups.Register<SkillingTaskStatsPopup>();
    popups.Register<SymbolEnchantmentCreationPopup>();
    popups.Register<WeaponUpgradePopup>();
}
