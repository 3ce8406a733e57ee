#include "screens/player/PlayerPopups.h"

#include "screens/player/BoostBreakdownPopup.h"
#include "screens/player/ExperienceHoverPopup.h"
#include "screens/player/LevelUpPopup.h"
#include "screens/player/PotionInfoPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterPlayerPopups(PopupManager &popups)
{
    popups.Register<BoostBreakdownPopup>();
    popups.Register<ExperienceHoverPopup>();
    popups.Register<LevelUpPopup>();
    popups.Register<PotionInfoPopup>();
}
