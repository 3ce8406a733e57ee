#pragma once

#include "messages/GuildEvent.h"
#include "messages/MessageNames.h"
#include "state/clanevents/ClanParty.h"

/// The state of the clan's daily events, and the party in which clan members wait for an event to start.
class ClanEventParty : public ClanParty<ClanEventParty, ClanEventType>
{
public:
    static inline Event<> OnStatesChanged;

    ClanEventParty();

    const ClanEventStates &States() const { return states; }
    /// The event for which the party waits. `None` if the player is not in a party.
    ClanEventType EventType() const { return target; }

    // Functions that send requests

    /// Requests to join a party. The player has to confirm if the inventory has little space for rewards or
    /// if a fight would end.
    static void RequestToJoin(ClanEventType type);
    /// Accepts an invitation to a party. Always asks for confirmation.
    static void AcceptInvitation(ClanEventType type);
    void Leave();
    void InviteClan();
    /// Starts the event. With `autoRun`, the next event starts automatically after this one.
    void Start(bool autoRun) const;

private:
    void ReadStates(const std::string &json);
    void UpdateLobbies(const GuildEventLobbyStatesMessage &message);

    ClanEventStates states;
};
