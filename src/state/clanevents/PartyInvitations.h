#pragma once

#include <functional>
#include <optional>

/// How members of a clan invite each other to a party for an event or a boss.
class PartyInvitations
{
public:
    /// For what an event or a boss may bring.
    static bool PlayerHasLittleRoom();

    /// Not again and again; then nothing is sent.
    void InviteClan(const std::function<void()> &send);

private:
    std::optional<double> invitedAt; ///< by the frame clock
};
