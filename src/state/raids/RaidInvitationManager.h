#pragma once

#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "state/SceneSingleton.h"

struct AcceptRaidInvitationMessage;

/// The player's invitations to raids, at most one from each party leader. Only the server knows whether an
/// invitation is still valid.
class RaidInvitationManager : public SceneSingleton<RaidInvitationManager>
{
public:
    static inline Event<> OnChanged;
    /// Raised for a new invitation, after it was added to the list. Passes the username of the player who
    /// sent it.
    static inline Event<const std::string &> OnInvited;

    RaidInvitationManager();

    /// The type of raid by the inviting player's username. Newest last.
    const OrderedMap<std::string, RaidType> &InvitationsByPlayersToRaids() const { return invitations; }
    /// Asks for confirmation if a running fight would end. The invitation stays in the list until the player
    /// has joined the raid.
    void AcceptInvitation(const std::string &invitingPlayerUsername);
    void DeclineInvitation(const std::string &invitingPlayerUsername);

private:
    void OnPlayerInvitedToRaids(const std::string &inviter, RaidType type);
    void OnLocalPlayerJoinedRaid(const AcceptRaidInvitationMessage &message);
    void OnTriedToAcceptExpiredInvitation();
    void DeleteInvitation(const std::string &inviter);

    OrderedMap<std::string, RaidType> invitations;
    std::string cachedInvitation; ///< The username of the player whose invitation was accepted last.
};
