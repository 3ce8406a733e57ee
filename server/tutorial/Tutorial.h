#pragma once

#include "server/account/SignIn.h"
#include "server/console/Console.h"

struct ShopPurchase;

/// The tutorial of every new player. The client guides the player. The server saves the stage, and makes sure
/// that the player can continue after a disconnect. Fights, tasks and purchases have special rules during the
/// tutorial, which are in the code of those features.
class Tutorial
{
public:
    /// Damage of each shot that the player fires in the tutorial.
    static constexpr int DamagePerShot = 4;

    Tutorial(GameServer &gameServer, SignIn &signIn, Console &console);

    /// Returns whether the purchase is free. The only free purchase is the bow that the player has to buy
    /// during the tutorial.
    static bool IsFreePurchase(const Player &player, const ShopPurchase &purchase);

private:
    void AdvanceTo(Player &player, FTUEStage stage);
    void Prepare(Player &player);
    std::string SetStage(Player &player, std::istream &arguments);

    GameServer &gameServer;
    Subscriptions subscriptions;
};
