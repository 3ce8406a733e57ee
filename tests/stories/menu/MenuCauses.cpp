/*
 * Opens the sidebar menu and the popup of all activities with one click each as Ann.
 */
#include "tests/stories/Cause.h"
#include "tests/stories/menu/MenuStory.h"

CAUSE(MenuStory, SidebarMenuPopup)
{
    Play(ann);
    Click(MenuButton().button);
}

CAUSE(MenuStory, ExpandedActivitiesPopup)
{
    Play(ann);
    Click(NavigationManager::Instance().allActivities);
}
