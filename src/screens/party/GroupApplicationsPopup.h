#pragma once

#include "screens/party/GroupApplicantEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Lists who asks to join the player's lobby, for a group fight or a raid, and closes with the last answer.
/// It also tells of each who does, wherever the player is.
class GroupApplicationsPopup : public BaseHardPopup
{
    SCREEN(GroupApplicationsPopup)
    ROWS(GroupApplicantEntry, applicants)
    WIDGET(noApplications)

public:
    GroupApplicationsPopup();

    /// In the order in which they came; the newest is shown first.
    void Setup(std::vector<std::string> usernames);
    void Answer(const std::string &username, bool accept);

private:
    void Refresh();
    void Add(const std::string &username);

    std::vector<std::string> usernames;
    Subscriptions always;
};
