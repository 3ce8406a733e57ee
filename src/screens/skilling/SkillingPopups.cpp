#include "screens/skilling/SkillingPopups.h"

#include "screens/skilling/LoginPopup.h"
#include "screens/skilling/MissingIngredientsPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterSkillingPopups(PopupManager &popups)
{
    popups.Register<LoginPopup>();
    popups.Register<MissingIngredientsPopup>();
}
