#pragma once

#include "messages/MessageNames.h"
#include "server/clan/Clans.h"

/// Answers the requests about members: ranks and rights, leaving, kicks, and the seat of an absent leader.
class ClanRanks
{
public:
    ClanRanks(Clans &clans);

    /// Another member takes over the lead, a deputy if there is one. Throws when there is nobody else.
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
