#pragma once

#include "screens/clan/GuildApplicationInstance.h"
#include "screens/clan/GuildManagementUI.h"
#include "ui/Rows.h"

/// The management tab for the clan's leader and deputies: applications, recruitment settings and the clan
/// log.
class ClanManagementPanel : public ViewModel
{
    VIEW_MODEL(ClanManagementPanel)
    ROWS(GuildApplicationInstance, applications)
    WIDGET(noApplications)
    WIDGET(clearAll)
    CHILD(GuildManagementUI, settings)
    WIDGET(viewLogs)
    WIDGET(claimLeadership)

public:
    explicit ClanManagementPanel(ViewModel *parent);

private:
    void ShowApplications();
    void ShowClaim();
};
