#pragma once

#include "messages/ClanEventMessages.h"
#include "server/clanevents/BossFight.h"
#include "server/clanevents/BossTiers.h"
#include "server/clanevents/ClanEvents.h"
#include "server/exterminating/Exterminating.h"

/// Members of a clan who wait for the fight against a boss to start.
struct BossParty : Party {
    const std::string ClanName;
    const ClanBossInfo &Boss;

    BossParty(std::string clanName, const ClanBossInfo &boss);
};

/// The clans' bosses: the parties that wait for them, the fights, and the modifiers that a clan buys. A fight
/// does not outlast a restart.
class ClanBosses
{
public:
    /// A clan has killed its boss, in so many milliseconds.
    Event<const Clan &, const JobTask &, int> OnKill;

    ClanBosses(Clans &clans, World &world, GameLink &link, Parties &others, ClanEvents &events,
               Exterminating &exterminating, Victories &victories, Random &random);

    /// The fight that he takes part in; null while there is none.
    BossFight *FindOf(const Player &player);
    ClanEventBossType BossOf(const Player &player);
    /// Those who fight beside him, or wait with him; nobody without either.
    std::vector<Player *> PartnersOf(const Player &player);
    /// What his clan has bought for today.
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

    void ServeParties();
    void ServeModifiers();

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
    /// False when the fight is over with it.
    bool GoOnAfterKill(Battle &battle);
    void End(Battle &battle, ClanBossLeaveReason reason);
    /// Those who fight are told, and so is he.
    void TakeOut(Player &player);

    void Tell(const BossFight &fight, const AnyMessage auto &message)
    {
        for (const auto &fighter : fight.Fighters())
            link.Tell(*fighter.Player, message);
    }

    Clans &clans;
    GameLink &link;
    Parties &others;
    Parties parties; ///< those that wait for a boss. Their members may fight in a group meanwhile
    ClanEvents &events;
    Exterminating &exterminating;
    Victories &victories;
    Random &random;
    BossTiers tiers;
    std::vector<std::unique_ptr<Battle>> running;
    std::map<const Player *, double> diedAt;
    bool isStarting = false; ///< the party goes without a word
    Subscriptions subscriptions;
};
