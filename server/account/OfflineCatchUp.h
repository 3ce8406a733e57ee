#pragma once

#include "server/account/SignIn.h"

/// Calculates a player's offline progress at sign-in. The progress of the task, the pet and the fight is
/// calculated one after the other, because all three use the same materials and inventory slots.
class OfflineCatchUp
{
public:
    /// Raised with the player, the offline time in seconds, and the message that the client gets at sign-in.
    /// That message contains the inventory from before the offline time. So each subscriber must list in the
    /// message which items were gained and used, and the client then makes the same changes. Experience is
    /// updated automatically.
    Event<Player &, double, LoginDataMessage &> OnCatchUp;

    explicit OfflineCatchUp(SignIn &signIn);

    void CatchUp(Player &player, LoginDataMessage &snapshot);

private:
    Subscription signIns;
};
