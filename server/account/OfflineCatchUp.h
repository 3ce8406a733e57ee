#pragma once

#include "server/account/SignIn.h"

/// Calculates a player's offline progress at sign-in. The offline time is measured once for the task, the pet
/// and the fight, because they share the same materials and inventory slots.
class OfflineCatchUp
{
public:
    /// Raised with the player, the offline time in seconds, and the snapshot that was taken before.
    /// Subscribers must report their changes in the snapshot, because the client applies the reports to the
    /// snapshot's inventory: first the task's, then the pet's, then the fight's. Experience needs no report,
    /// because the snapshot gets the final values.
    Event<Player &, double, LoginDataMessage &> OnCatchUp;

    explicit OfflineCatchUp(SignIn &signIn);

    void CatchUp(Player &player, LoginDataMessage &snapshot);

private:
    Subscription signIns;
};
