#include "screens/menu/MenuPopups.h"

#include "screens/menu/ExpandedActivitiesPopup.h"
#include "screens/menu/SidebarMenuPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterMenuPopups(PopupManager &popups)
{
    popups.Register<SidebarMenuPopup, ExpandedActivitiesPopup>();
}
