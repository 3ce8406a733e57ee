#pragma once

#include <set>

#include "messages/GuildEvent.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"
#include "state/clanevents/PartyInvitations.h"

/// How the clan's events stand today, and the party in which the player waits for one of them to start.
class ClanEventParty : public SceneSingleton<ClanEventParty>
{
public:
    static inline Event<> OnStatesChanged;
    /// Somebody came or went, or the player is in another party or none.
    static inline Event<> OnPartyChanged;
    /// The player or somebody else has come into his party, which is to be seen now.
    static inline Event<> OnEntered;

    ClanEventParty();

    const GuildEvents &States() const { return states; }
    /// `None` while he is in no party.
    ClanEventType EventType() const { return eventType; }
    const std::set<std::string> &Participants() const { return participants; }

    // What the server has told
    void Enter(const JoinClanEventMessage &message);
    void RemoveParticipant(const std::string &username);
    /// The party has reached its end, or the player leaves it. Nothing is sent.
    void Forget();

    // What the player asks for
    /// Asks him first where he has little room for what he may win, or leaves a fight.
    static void RequestToJoin(ClanEventType type);
    /// After an invitation, whose question differs.
    static void AnswerInvitation(ClanEventType type);
    void Leave();
    void InviteClan();
    void Start(bool autoRun) const;

private:
    void ReadStates(const std::string &json);
    void UpdateLobbies(const GuildEventLobbyStatesMessage &message);

    GuildEvents states;
    ClanEventType eventType = ClanEventType::None;
    std::set<std::string> participants;
    PartyInvitations invitations;
};
