#pragma once

#include <functional>
#include <optional>
#include <set>
#include <vector>

#include "state/SceneSingleton.h"

/// The party in which the player waits with other clan members. `Aim` is what they wait for: a clan event or
/// a clan boss.
template<class Derived, class Aim>
class ClanParty : public SceneSingleton<Derived>
{
public:
    /// Raised when a member has joined or left, or when the player has entered or left a party.
    static inline Event<> OnPartyChanged;
    /// Raised when the player or another member has entered the party, so that the interface can show it.
    static inline Event<> OnEntered;

    const std::set<std::string> &Participants() const { return participants; }

    // Changes sent by the server
    void Enter(Aim entered, const std::optional<std::vector<std::string>> &all);
    /// Removes a member. Also called for the local player, for example when joining another party.
    /// `showToast`: shows a toast.
    void Remove(const std::string &username, bool showToast);
    /// Clears the party when its event has started or the player leaves. Sends nothing.
    void Forget();

    /// Whether the inventory may have too few free slots for the rewards.
    static bool PlayerHasLittleSpace();
    static void ShowInvitation(std::string_view text, const std::optional<std::string> &sender,
                               std::function<void()> accept);

protected:
    ClanParty();

    /// Calls `send` to invite the clan, or shows an error if the last invitation was less than 15 seconds
    /// ago.
    void Invite(const std::function<void()> &send);

    Aim aim{}; ///< The default value if the player is not in a party.

private:
    std::set<std::string> participants;
    std::optional<double> lastInvitationTime; ///< In seconds of the frame clock.
};
