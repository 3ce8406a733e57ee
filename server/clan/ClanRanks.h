#pragma once

#include "messages/MessageNames.h"
#include "server/clan/Clans.h"

/// Handles requests about a clan's members: ranks and rights, leaving, kicking, and replacing an inactive
/// leader.
class ClanRanks
{
public:
    ClanRanks(Clans &clans);

    /// Removes the leader, and promotes another member to leader, preferably a deputy. Throws
    /// ClanRequestError if there is no other member.
    void LeaveAsLeader(Clan &clan, const Player &leader);

private:
    void Promote(Clan &clan, const Player &leader, const PromoteGuildMemberMessage &request);
    void Demote(Clan &clan, const Player &leader, const DemoteGuildMemberMessage &request);
    void ToggleVaultAccess(Clan &clan, const Player &, const UpdateGuildVaultAccessMessage &request);
    void Kick(Clan &clan, const Player &admin, const KickGuildMemberMessage &request);
    void Leave(Clan &clan, const Player &member, const LeaveGuildMessage &);
    void ClaimLeadership(Clan &clan, const Player &claimant, const AttemptToClaimGuildLeadershipMessage &);

    Clans &clans;
};
