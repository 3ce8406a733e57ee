#pragma once

#include "screens/party/GroupInvitationEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

class HeaderButton;

/// Lists the pending invitations to group fights or raids. Closes when there are none left.
/// Example: `Popups::Open<GroupInvitationsPopup>(ReadInvitations, GroupInvitationManager::OnChanged);`
class GroupInvitationsPopup : public BaseHardPopup
{
    VIEW_MODEL(GroupInvitationsPopup)
    ROWS(GroupInvitationEntry, invitations)

public:
    using Reader = std::function<std::vector<PartyInvitation>()>;

    GroupInvitationsPopup();

    /// `readInvitations` returns the current invitations. It is called again each time `changes` is raised.
    void Setup(Reader readInvitations, Event<> &changes);

    /// Shows the number of invitations on the header button `bell`. Hides the button if there are none.
    static void ShowCount(HeaderButton &bell, size_t count);

private:
    void Refresh();

    Reader readInvitations = [] { return std::vector<PartyInvitation>(); };
    Subscription changes;
};
