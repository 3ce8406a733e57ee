#pragma once

#include <set>

#include "messages/ClanEventMessages.h"
#include "state/SceneSingleton.h"
#include "state/clanevents/PartyInvitations.h"

struct ClanBossInfo;

/// The party in which the player waits for the fight against a boss of his clan.
class ClanBossParty : public SceneSingleton<ClanBossParty>
{
public:
    /// Somebody came or went, or the player is in another party or none.
    static inline Event<> OnPartyChanged;
    /// The player or somebody else has come into his party, which is to be seen now.
    static inline Event<> OnEntered;

    ClanBossParty();

    /// Null while he is in no party.
    const ClanBossInfo *Boss() const { return boss; }
    const std::set<std::string> &Participants() const { return participants; }

    // What the server has told
    void Enter(const JoinClanBossFightMessage &message);
    void RemoveParticipant(const LeaveClanBossFightMessage &message);
    /// The party has reached its end. Nothing is sent.
    void Forget();

    // What the player asks for
    static void RequestToJoin(ClanEventBossType type);
    static void AnswerInvitation(ClanEventBossType type);
    void Leave() const;
    void InviteClan();
    static void Start();

private:
    const ClanBossInfo *boss = nullptr;
    std::set<std::string> participants;
    PartyInvitations invitations;
};
