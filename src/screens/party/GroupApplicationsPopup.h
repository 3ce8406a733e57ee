#pragma once

#include "screens/party/GroupApplicantEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Lists the players who want to join the player's lobby, for a group fight or a raid. Closes when no
/// application is left. Also shows a toast for each new application, even while the popup is closed.
class GroupApplicationsPopup : public BaseHardPopup
{
    VIEW_MODEL(GroupApplicationsPopup)
    ROWS(GroupApplicantEntry, applicants)
    WIDGET(noApplications)

public:
    GroupApplicationsPopup();

    /// Expects the oldest application first. The list shows the newest first.
    void Setup(std::vector<std::string> usernames);
    void Answer(const std::string &username, bool accept);

private:
    void Refresh();
    void Add(const std::string &username);

    std::vector<std::string> usernames;
    Subscriptions subscriptions;
};
