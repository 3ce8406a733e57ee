#pragma once

#include <functional>
#include <optional>
#include <set>
#include <vector>

#include "state/SceneSingleton.h"

/// The party in which clan members wait for a clan event or a clan boss fight. `Target` is the type that
/// identifies the event or the boss.
template<class Derived, class Target>
class ClanParty : public SceneSingleton<Derived>
{
public:
    /// Raised when a member has joined or left, and when the local player has entered or left a party.
    static inline Event<> OnPartyChanged;
    /// Raised when the local player has entered a party.
    static inline Event<> OnEntered;

    const std::set<std::string> &Participants() const { return participants; }

    // Handlers for the server's messages
    void Enter(Target newEvent, const std::optional<std::vector<std::string>> &members);
    /// Removes a member, or the local player. `showToast` shows who has left.
    void Remove(const std::string &username, bool showToast);
    /// Clears the party on the client, because its event has started or the player has left. Sends nothing.
    void Clear();

    /// Whether the inventory may have too few free slots for the rewards of an event.
    static bool PlayerHasLittleSpace();
    static void ShowInvitation(std::string_view text, const std::optional<std::string> &sender,
                               std::function<void()> accept);

protected:
    ClanParty();

    /// Calls `send`, which invites the whole clan. Shows an error instead if the last invitation was less
    /// than 15 seconds ago.
    void Invite(const std::function<void()> &send);

    Target target{}; ///< Default value if the player is not in a party.

private:
    std::set<std::string> participants;
    std::optional<double> lastInvitationTime; ///< In seconds of the frame clock.
};
