#include "screens/loadouts/LoadoutsPopup.h"
#include "screens/loadouts/LoadoutsTaskConfigurationPopup.h"
#include "tests/stories/Screenshot.h"

SCREENSHOT(Story, LoadoutsPopup)
{
    Play(AddPlayer("Ann"));
    Popups::Open<LoadoutsPopup>();
    Synchronize();
}

SCREENSHOT(Story, LoadoutsTaskConfigurationPopup, LoadoutAutoConfigEntry)
{
    Play(AddPlayer("Ann"));
    Popups::Open<LoadoutsTaskConfigurationPopup>();
    Synchronize();
}
