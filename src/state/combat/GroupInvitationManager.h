#pragma once

#include <string>
#include <vector>

#include "state/SceneSingleton.h"

struct ReceiveCombatTeamInvitationMessage;

/// Somebody's wish to fight beside the player.
struct GroupInvitation {
    std::string FromUsername;
    int TaskId = 0; ///< the monster

    bool operator==(const GroupInvitation &) const = default;
};

/// The groups that the player has been invited to, at most one of each leader. The server knows whether an
/// invitation still stands.
class GroupInvitationManager : public SceneSingleton<GroupInvitationManager>
{
public:
    static inline Event<> OnChanged;
    /// It is listed already.
    static inline Event<const GroupInvitation &> OnInvited;

    GroupInvitationManager();

    /// In the order in which they came.
    const std::vector<GroupInvitation> &ActiveInvitations() const { return invitations; }
    /// Asks before a running fight is lost. All invitations go when the answer has been sent.
    void AcceptInvitation(const GroupInvitation &invitation);
    /// The server is not told.
    void DeclineInvitation(const GroupInvitation &invitation);
    void ClearInvitations();

private:
    void OnReceiveGroupInvitation(const ReceiveCombatTeamInvitationMessage &message);

    std::vector<GroupInvitation> invitations;
};
