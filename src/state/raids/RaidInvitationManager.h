#pragma once

#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "state/SceneSingleton.h"

struct AcceptRaidInvitationMessage;

/// The invitations to raids that the player has received, one per party leader. An invitation in this list
/// may no longer be valid on the server.
class RaidInvitationManager : public SceneSingleton<RaidInvitationManager>
{
public:
    static inline Event<> OnChanged;
    /// Raised when a new invitation was added to the list. Passes the username of the player who has sent it.
    static inline Event<const std::string &> OnInvited;

    RaidInvitationManager();

    /// The type of raid for each player who has sent an invitation, newest last.
    const OrderedMap<std::string, RaidType> &InvitationsByPlayersToRaids() const { return invitations; }
    /// Accepts an invitation. If a fight would end, the player has to confirm first. The invitation stays in
    /// the list until the player has joined the raid.
    void AcceptInvitation(const std::string &invitingPlayerUsername);
    void DeclineInvitation(const std::string &invitingPlayerUsername);

private:
    void OnPlayerInvitedToRaids(const std::string &inviter, RaidType type);
    void OnLocalPlayerJoinedRaid(const AcceptRaidInvitationMessage &message);
    void OnTriedToAcceptExpiredInvitation();
    void DeleteInvitation(const std::string &inviter);

    OrderedMap<std::string, RaidType> invitations;
    std::string acceptedInviter; ///< The player whose invitation the local player has accepted last.
};
