#pragma once

#include "screens/clan/GuildApplicationInstance.h"
#include "ui/Rows.h"

/// The clan's last tab, for its leader and deputies: who has applied.
class ClanManagementPanel : public Screen
{
    SCREEN(ClanManagementPanel)
    ROWS(GuildApplicationInstance, applications)
    WIDGET(noApplications)
    WIDGET(clearAll)
    WIDGET(claimLeadership)

public:
    explicit ClanManagementPanel(Screen *above);

private:
    void ShowApplications();
    void ShowClaim();
};
