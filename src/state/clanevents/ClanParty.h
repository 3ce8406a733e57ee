#pragma once

#include <functional>
#include <optional>
#include <set>
#include <vector>

#include "state/SceneSingleton.h"

/// The party in which the player waits with others of his clan. Its aim is an event or a boss.
template<class Kind, class Aim>
class ClanParty : public SceneSingleton<Kind>
{
public:
    /// Somebody came or went, or the player is in another party or none.
    static inline Event<> OnPartyChanged;
    /// The player or somebody else has come into his party, which is to be seen now.
    static inline Event<> OnEntered;

    const std::set<std::string> &Participants() const { return participants; }

    // What the server has told
    void Enter(Aim entered, const std::optional<std::vector<std::string>> &all);
    /// Also the player himself, when he joins another party.
    void Remove(const std::string &username, bool isTold);
    /// The party has reached its end, or the player leaves it. Nothing is sent.
    void Forget();

    /// For what an event or a boss may bring.
    static bool PlayerHasLittleRoom();
    static void ShowInvitation(std::string_view text, const std::optional<std::string> &sender,
                               std::function<void()> answer);

protected:
    ClanParty();

    /// Not again and again; then nothing is sent.
    void Invite(const std::function<void()> &send);

    Aim aim{}; ///< none while he is in no party

private:
    std::set<std::string> participants;
    std::optional<double> invitedAt; ///< by the frame clock
};
