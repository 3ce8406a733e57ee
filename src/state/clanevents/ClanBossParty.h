#pragma once

#include "messages/ClanEventMessages.h"
#include "state/clanevents/ClanParty.h"

struct ClanBossInfo;

/// The party in which clan members wait for a clan boss fight to start.
class ClanBossParty : public ClanParty<ClanBossParty, const ClanBossInfo *>
{
public:
    /// The boss that the party will fight. `nullptr` if the player is not in a party.
    const ClanBossInfo *Boss() const { return target; }

    // Requests
    /// Joins the party. If the clan is already fighting the boss, joins the fight.
    static void RequestToJoin(ClanEventBossType type, bool isFightRunning = false);
    static void AcceptInvitation(ClanEventBossType type);
    void Leave() const;
    void InviteClan();
    static void Start();
};
