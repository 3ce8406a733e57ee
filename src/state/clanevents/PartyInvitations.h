#pragma once

#include <functional>
#include <optional>

/// How members of a clan invite each other to a party for an event or a boss.
class PartyInvitations
{
public:
    /// For what an event or a boss may bring.
    static bool PlayerHasLittleRoom();

    /// Whoever is invited is asked first, with a warning when he has little room for what it may bring.
    static void AskToJoin(std::function<void()> join);

    /// Not again and again; then nothing is sent.
    void InviteClan(const std::function<void()> &send);

private:
    std::optional<double> invitedAt; ///< by the frame clock
};
