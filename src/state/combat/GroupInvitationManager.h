#pragma once

#include <string>
#include <vector>

#include "state/SceneSingleton.h"

struct ReceiveCombatTeamInvitationMessage;

/// An invitation to fight in another player's group.
struct GroupInvitation {
    std::string FromUsername;
    int TaskId = 0; ///< The monster.

    bool operator==(const GroupInvitation &) const = default;
};

/// The player's invitations to combat groups, at most one from each leader. Only the server knows whether an
/// invitation is still valid.
class GroupInvitationManager : public SceneSingleton<GroupInvitationManager>
{
public:
    static inline Event<> OnChanged;
    /// Raised for a new invitation, after it was added to the list.
    static inline Event<const GroupInvitation &> OnInvited;

    GroupInvitationManager();

    /// Oldest first.
    const std::vector<GroupInvitation> &ActiveInvitations() const { return invitations; }
    /// Asks for confirmation if a running fight would end. Removes all invitations once the request is sent.
    void AcceptInvitation(const GroupInvitation &invitation);
    /// Removes the invitation. The server is not notified.
    void DeclineInvitation(const GroupInvitation &invitation);
    void ClearInvitations();

private:
    void OnReceiveGroupInvitation(const ReceiveCombatTeamInvitationMessage &message);

    std::vector<GroupInvitation> invitations;
};
