#pragma once

#include "screens/clan/GuildApplicationInstance.h"
#include "screens/clan/GuildManagementUI.h"
#include "ui/Rows.h"

/// The clan's last tab, for its leader and deputies: who has applied, what applicants are told, and the way
/// to the clan's log.
class ClanManagementPanel : public Screen
{
    SCREEN(ClanManagementPanel)
    ROWS(GuildApplicationInstance, applications)
    WIDGET(noApplications)
    WIDGET(clearAll)
    CHILD(GuildManagementUI, settings)
    WIDGET(viewLogs)
    WIDGET(claimLeadership)

public:
    explicit ClanManagementPanel(Screen *parent);

private:
    void ShowApplications();
    void ShowClaim();
};
