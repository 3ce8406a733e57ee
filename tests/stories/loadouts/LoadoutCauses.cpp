#include "screens/loadouts/LoadoutsPopup.h"
#include "screens/loadouts/LoadoutsTaskConfigurationPopup.h"
#include "tests/stories/Cause.h"

CAUSE(Story, LoadoutsPopup)
{
    Play(AddPlayer("Ann"));
    Popups::Open<LoadoutsPopup>();
    Settle();
}

CAUSE(Story, LoadoutsTaskConfigurationPopup, LoadoutAutoConfigEntry)
{
    Play(AddPlayer("Ann"));
    Popups::Open<LoadoutsTaskConfigurationPopup>();
    Settle();
}
