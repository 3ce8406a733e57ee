#pragma once

#include "server/account/SignIn.h"

/// Calculates a player's offline progress at sign-in. The offline time is measured only once, because the
/// task, the pet and the fight share the same materials and inventory slots.
class OfflineCatchUp
{
public:
    /// Raised with the player, the offline time in seconds, and the message that the client gets at sign-in.
    /// This message contains the inventory from before, so subscribers must add the items that were gained
    /// and used. The client applies those of the task first, then those of the pet and of the fight.
    /// Experience is updated automatically.
    Event<Player &, double, LoginDataMessage &> OnCatchUp;

    explicit OfflineCatchUp(SignIn &signIn);

    void CatchUp(Player &player, LoginDataMessage &snapshot);

private:
    Subscription signIns;
};
