/*
 * Signs Ann in and opens one popup with a single click for each screenshot.
 */
#include "tests/stories/Screenshot.h"
#include "tests/stories/menu/MenuStory.h"

SCREENSHOT(MenuStory, SidebarMenuPopup)
{
    Play(ann);
    Click(MenuButton().button);
}

SCREENSHOT(MenuStory, ExpandedActivitiesPopup)
{
    Play(ann);
    Click(NavigationManager::Instance().allActivities);
}
