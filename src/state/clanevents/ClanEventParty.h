#pragma once

#include "messages/GuildEvent.h"
#include "messages/MessageNames.h"
#include "state/clanevents/ClanParty.h"

/// The state of the clan's daily events, and the party in which the player waits for an event to start.
class ClanEventParty : public ClanParty<ClanEventParty, ClanEventType>
{
public:
    static inline Event<> OnStatesChanged;

    ClanEventParty();

    const ClanEventStates &States() const { return states; }
    /// Returns `None` if the player is not in a party.
    ClanEventType EventType() const { return aim; }

    // Requests

    /// Asks for confirmation if the player has little space for rewards, and again if a fight would end.
    static void RequestToJoin(ClanEventType type);
    /// Accepts an invitation. The confirmation dialog has another text than for `RequestToJoin`.
    static void AnswerInvitation(ClanEventType type);
    void Leave();
    void InviteClan();
    void Start(bool autoRun) const;

private:
    void ReadStates(const std::string &json);
    void UpdateLobbies(const GuildEventLobbyStatesMessage &message);

    ClanEventStates states;
};
