#pragma once

#include "server/account/SignIn.h"
#include "server/console/Console.h"

struct ShopPurchase;

/// Where every new player begins. His client leads him; this keeps his stage, and sees to it that he can go
/// on after a break. What is different in his fight, his task and his shopping stands beside theirs.
class Tutorial
{
public:
    /// What one of his shots does to the monster.
    static constexpr int DamageOfAShot = 4;

    Tutorial(GameServer &gameServer, SignIn &signIn, Console &console);

    /// The one bow that is free, and for which he is sent to the shop.
    static bool GivesAway(const Player &player, const ShopPurchase &purchase);

private:
    void GoOn(Player &player, FTUEStage stage);
    void Prepare(Player &player);
    std::string SetStage(Player &player, std::istream &words);

    GameServer &gameServer;
    Subscriptions subscriptions;
};
