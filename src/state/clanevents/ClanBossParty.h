#pragma once

#include "messages/ClanEventMessages.h"
#include "state/clanevents/ClanParty.h"

struct ClanBossInfo;

/// The party in which the player waits for the fight against a boss of his clan.
class ClanBossParty : public ClanParty<ClanBossParty, const ClanBossInfo *>
{
public:
    /// Null while he is in no party.
    const ClanBossInfo *Boss() const { return aim; }

    // What the player asks for
    static void RequestToJoin(ClanEventBossType type);
    static void AnswerInvitation(ClanEventBossType type);
    void Leave() const;
    void InviteClan();
    static void Start();
};
