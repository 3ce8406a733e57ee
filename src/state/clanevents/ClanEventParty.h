#pragma once

#include "messages/GuildEvent.h"
#include "messages/MessageNames.h"
#include "state/clanevents/ClanParty.h"

/// How the clan's events stand today, and the party in which the player waits for one of them to start.
class ClanEventParty : public ClanParty<ClanEventParty, ClanEventType>
{
public:
    static inline Event<> OnStatesChanged;

    ClanEventParty();

    const ClanEventStates &States() const { return states; }
    /// `None` while he is in no party.
    ClanEventType EventType() const { return aim; }

    // What the player asks for
    /// Asks for confirmation if the player has little room for rewards, and again if a fight would end.
    static void RequestToJoin(ClanEventType type);
    /// After an invitation, whose question differs.
    static void AnswerInvitation(ClanEventType type);
    void Leave();
    void InviteClan();
    void Start(bool autoRun) const;

private:
    void ReadStates(const std::string &json);
    void UpdateLobbies(const GuildEventLobbyStatesMessage &message);

    ClanEventStates states;
};
