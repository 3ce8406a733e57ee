#pragma once

#include <string>
#include <vector>

#include "state/SceneSingleton.h"

struct ReceiveCombatTeamInvitationMessage;

/// An invitation to fight in another player's group.
struct GroupInvitation {
    std::string FromUsername;
    int TaskId = 0; ///< The monster's id.

    bool operator==(const GroupInvitation &) const = default;
};

/// The invitations to combat groups that the player has received, one per leader. An invitation in this list
/// may no longer be valid on the server.
class GroupInvitationManager : public SceneSingleton<GroupInvitationManager>
{
public:
    static inline Event<> OnChanged;
    /// Raised when a new invitation was added to the list.
    static inline Event<const GroupInvitation &> OnInvited;

    GroupInvitationManager();

    /// The invitations, oldest first.
    const std::vector<GroupInvitation> &ActiveInvitations() const { return invitations; }
    /// Accepts the invitation and clears the list of invitations. If a fight would end, the player has to
    /// confirm first.
    void AcceptInvitation(const GroupInvitation &invitation);
    /// Removes the invitation without notifying the server.
    void DeclineInvitation(const GroupInvitation &invitation);
    void ClearInvitations();

private:
    void OnReceiveGroupInvitation(const ReceiveCombatTeamInvitationMessage &message);

    std::vector<GroupInvitation> invitations;
};
