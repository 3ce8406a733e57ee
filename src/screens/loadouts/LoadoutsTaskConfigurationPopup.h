#pragma once

#include "screens/loadouts/LoadoutAutoConfigEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct SendTaskLoadoutsMessage;

/// Links kinds of tasks to loadouts. The server keeps the links and changes the player's clothes.
class LoadoutsTaskConfigurationPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    SCREEN(LoadoutsTaskConfigurationPopup)
    ROWS(LoadoutAutoConfigEntry, entries)

public:
    LoadoutsTaskConfigurationPopup();

    void Setup();
    void ResetState() override { entries.Clear(); }

private:
    void OnTaskLoadoutsReceived(const SendTaskLoadoutsMessage &message);
    void OnOpenEntryDropdown(const LoadoutAutoConfigEntry &opened);
};
