#include "screens/account/AccountPopups.h"

#include "screens/account/AchievementsPopup.h"
#include "screens/account/AdsViewPopup.h"
#include "screens/account/ReviewPromptPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterAccountPopups(PopupManager &popups)
{
    popups.Register<AchievementsPopup>();
    popups.Register<AdsViewPopup>();
    popups.Register<ReviewPromptPopup>();
}
