#pragma once

#include "server/account/SignIn.h"

/// Makes up for the time that a player was away. It is taken once, for all that went on without him: his
/// task, his pet and his fight draw on the same materials and the same room.
class OfflineCatchUp
{
public:
    /// The player, for how many seconds his work went on, and the snapshot that was taken of him before. Who
    /// follows it reports what he changes: the client applies the reports to the snapshot's inventory, first
    /// that of the task, then the pet's and then the fight's. Experience needs no report, since it is told as
    /// it is after them all.
    Event<Player &, double, LoginDataMessage &> OnCatchUp;

    explicit OfflineCatchUp(SignIn &signIn);

    void CatchUp(Player &player, LoginDataMessage &snapshot);

private:
    Subscription signIns;
};
