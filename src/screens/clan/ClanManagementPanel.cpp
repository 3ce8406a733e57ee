/*
 * Connects the buttons of the management tab to the clan requests and keeps two parts current: the
 * list of applications, and the button to claim the leadership. Each part follows its own event.
 */
#include "screens/clan/ClanManagementPanel.h"

#include "screens/clan/GuildRequests.h"
#include "state/clan/ClanApplications.h"
#include "state/clan/GuildListener.h"
#include "state/clan/GuildManager.h"

ClanManagementPanel::ClanManagementPanel(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(clearAll.OnClick, GuildRequests::ClearAllApplications);
    WhileActive(viewLogs.OnClick, GuildRequests::ViewLogs);
    WhileActive(claimLeadership.OnClick, GuildRequests::ClaimLeadershipAsDeputy);
    KeepFresh([this] { ShowApplications(); }, ClanApplications::OnChanged);
    KeepFresh([this] { ShowClaim(); }, GuildListener::OnMembersChanged);
}

void ClanManagementPanel::ShowApplications()
{
    const auto &all = ClanApplications::Instance().All();
    // The entries are pairs, and the row needs just the application in `second`.
    applications.Fill(all, [](GuildApplicationInstance &row, const auto &entry) { row.Setup(entry.second); });
    noApplications.SetVisible(all.IsEmpty());
    clearAll.SetVisible(!all.IsEmpty());
}

void ClanManagementPanel::ShowClaim()
{
    // Without a rank the button stays hidden. The comparison alone would be true for an empty
    // rank.
    const auto rank = GuildManager::OurRank();
    claimLeadership.SetVisible(rank && rank != GuildRank::leader);
}
