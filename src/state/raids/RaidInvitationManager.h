#pragma once

#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "state/SceneSingleton.h"

struct AcceptRaidInvitationMessage;

/// The raids to which the player has been invited, at most one by each leader. The server knows whether an
/// invitation still stands.
class RaidInvitationManager : public SceneSingleton<RaidInvitationManager>
{
public:
    static inline Event<> OnChanged;
    /// By that leader. It is listed already.
    static inline Event<const std::string &> OnInvited;

    RaidInvitationManager();

    /// The newest last.
    const OrderedMap<std::string, RaidType> &InvitationsByPlayersToRaids() const { return invitations; }
    /// Asks before a running fight is lost. It stays listed until the server has let him in.
    void AcceptInvitation(const std::string &invitingPlayerUsername);
    void DeclineInvitation(const std::string &invitingPlayerUsername);

private:
    void OnPlayerInvitedToRaids(const std::string &inviter, RaidType type);
    void OnLocalPlayerJoinedRaid(const AcceptRaidInvitationMessage &message);
    void OnTriedToAcceptExpiredInvitation();
    void DeleteInvitation(const std::string &inviter);

    OrderedMap<std::string, RaidType> invitations;
    std::string cachedInvitation; ///< by whom he was invited to what he wants to join
};
