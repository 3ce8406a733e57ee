#pragma once

#include "screens/loadouts/LoadoutAutoConfigEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct SendTaskLoadoutsMessage;

/// Lets the player assign a loadout to each type of task. The server stores the assignments and changes the
/// equipment.
class LoadoutsTaskConfigurationPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(LoadoutsTaskConfigurationPopup)
    ROWS(LoadoutAutoConfigEntry, entries)

public:
    LoadoutsTaskConfigurationPopup();

    void Setup();
    void ResetState() override { entries.Clear(); }

private:
    void OnTaskLoadoutsReceived(const SendTaskLoadoutsMessage &message);
    void OnOpenEntryDropdown(const LoadoutAutoConfigEntry &opened);
};
