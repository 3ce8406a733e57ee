#pragma once

#include "messages/ClanEventMessages.h"
#include "server/clanevents/BossFight.h"
#include "server/clanevents/BossModifiers.h"
#include "server/clanevents/ClanEvents.h"
#include "server/exterminating/Exterminating.h"

/// Members of a clan who wait for the fight against a boss to start.
struct BossParty : Party {
    const std::string ClanName;
    const ClanBossInfo &Boss;

    BossParty(std::string clanName, const ClanBossInfo &boss);
};

/// Runs the clans' boss fights: the parties that wait for one, the fights, and the modifiers that a clan
/// buys. A fight is not saved, and ends with the server.
class ClanBosses
{
public:
    /// A clan has killed its boss. The last argument is the time in milliseconds.
    Event<const Clan &, const JobTask &, int> OnKill;

    ClanBosses(Clans &clans, World &world, GameServer &gameServer, Parties &others, ClanEvents &events,
               Exterminating &exterminating, RewardDelivery &rewardDelivery, Random &random);

    /// Returns null if the player fights no clan boss.
    BossFight *FindByPlayer(const Player &player);
    ClanEventBossType BossOf(const Player &player);
    /// All players in the same fight, or in the same party before it.
    std::vector<Player *> PartnersOf(const Player &player);
    /// Removes what the player's clan has bought for today.
    void ForgetTiers(const Player &player);

private:
    /// A fight that runs. All times go by the frame clock.
    struct Battle : BossFight {
        using BossFight::BossFight;

        DateTime Begun;
        double BossAppeared = 0;
        double NextAttack = 0;
        double NextEnemyAttack = 0;
        RoutineSlot Blows;
    };

    void AddPartiesHandlers();
    void AddModifiersHandlers();

    void Join(Clan &clan, Player &player, ClanEventBossType type);
    void EnterParty(const Clan &clan, Player &player, const ClanBossInfo &boss);
    void EnterFight(Battle &battle, Player &player);
    void Invite(Clan &clan, const Player &player);
    void Start(const Clan &clan, const Player &player);
    void OnLeftParty(Party &party, Player &player);
    void BuyModifier(Clan &clan, const Player &player, const ClanBossPurchaseModifierMessage &request);

    Battle *FindBattle(const std::string &clanName, ClanEventBossType type);
    Routine<> Run(Battle &battle);
    double SecondsBetweenAttacks(const Battle &battle);
    void Strike(Battle &battle);
    void StrikeBack(Battle &battle);
    /// Returns false if the kill ends the fight.
    bool GoOnAfterKill(Battle &battle);
    void End(Battle &battle, ClanBossLeaveReason reason);
    /// Takes the player out, and tells everybody in the fight.
    void TakeOut(Player &player);

    void Notify(const BossFight &fight, const AnyMessage auto &message)
    {
        for (const auto &fighter : fight.Fighters())
            gameServer.Notify(*fighter.Player, message);
    }

    Clans &clans;
    GameServer &gameServer;
    Parties &others;
    Parties parties; ///< apart from the others: their members may fight in a group meanwhile
    ClanEvents &events;
    Exterminating &exterminating;
    RewardDelivery &rewardDelivery;
    Random &random;
    BossModifiers tiers;
    std::vector<std::unique_ptr<Battle>> running;
    std::map<const Player *, double> diedAt;
    bool isStarting = false; ///< members who leave their party now are not announced
    Subscriptions subscriptions;
};
