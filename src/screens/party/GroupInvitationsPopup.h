#pragma once

#include "screens/party/GroupInvitationEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

class HeaderButton;

/// Lists invitations to a group fight or to a raid for as long as they stand, and closes with the last one.
///
///     Popups::Open<GroupInvitationsPopup>(ReadInvitations, GroupInvitationManager::OnChanged);
class GroupInvitationsPopup : public BaseHardPopup
{
    SCREEN(GroupInvitationsPopup)
    ROWS(GroupInvitationEntry, invitations)

public:
    using Reader = std::function<std::vector<PartyInvitation>()>;

    GroupInvitationsPopup();

    /// `read` answers the invitations as they are now, each time that `changes` is raised.
    void Setup(Reader read, Event<> &changes);

    /// How many there are, on the bell that opens the list. It is there while the player has any.
    static void ShowCount(HeaderButton &bell, size_t count);

private:
    void Refresh();

    Reader read = [] { return std::vector<PartyInvitation>(); };
    Subscription changes;
};
