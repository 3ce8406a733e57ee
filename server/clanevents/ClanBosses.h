#pragma once

#include "messages/ClanEventMessages.h"
#include "server/clanevents/BossFight.h"
#include "server/clanevents/BossModifiers.h"
#include "server/clanevents/ClanEvents.h"
#include "server/exterminating/Exterminating.h"

/// Clan members who are waiting for a boss fight to start.
struct BossParty : Party {
    const std::string ClanName;
    const ClanBossInfo &Boss;

    BossParty(std::string clanName, const ClanBossInfo &boss);
};

/// Runs the clans' boss fights: the parties that wait for one, the fights, and the modifiers that a clan
/// buys. Fights are not saved, so they end with the server.
class ClanBosses
{
public:
    /// Raised when a clan has killed its boss. The last argument is the duration of the fight in
    /// milliseconds.
    Event<const Clan &, const JobTask &, int> OnKill;

    ClanBosses(Clans &clans, World &world, GameServer &gameServer, Parties &parties, ClanEvents &events,
               Exterminating &exterminating, Random &random);

    /// Returns `nullptr` if the player is not fighting a clan boss.
    BossFight *FindByPlayer(const Player &player);
    ClanEventBossType BossOf(const Player &player);
    /// Returns all players in the same fight or, before it starts, in the same party.
    std::vector<Player *> PartnersOf(const Player &player);
    /// Removes the modifiers that the player's clan has bought today.
    void ClearModifiers(const Player &player);

private:
    /// A running fight. Times of type `double` are in seconds on the frame clock.
    struct RunningFight : BossFight {
        using BossFight::BossFight;

        DateTime StartTime;
        double BossAppeared = 0;
        double NextAttack = 0;
        double NextEnemyAttack = 0;
        SingleRoutine Attacks;
    };

    void AddPartyHandlers();
    void AddModifierHandlers();

    void Join(Clan &clan, Player &player, ClanEventBossType type);
    void EnterParty(const Clan &clan, Player &player, const ClanBossInfo &boss);
    void EnterFight(RunningFight &fight, Player &player);
    void Invite(Clan &clan, const Player &player);
    void Start(const Clan &clan, const Player &player);
    void OnLeftParty(Party &party, Player &player);
    void BuyModifier(Clan &clan, const Player &player, const ClanBossPurchaseModifierMessage &request);

    RunningFight *FindRunningFight(const std::string &clanName, ClanEventBossType type);
    Routine<> Run(RunningFight &fight);
    double SecondsBetweenAttacks(const RunningFight &fight);
    void AttackBoss(RunningFight &fight);
    void AttackPlayers(RunningFight &fight);
    /// Gives the rewards for a killed boss. Returns false if the fight ends with this kill.
    bool ContinueAfterKill(RunningFight &fight);
    void End(RunningFight &fight, ClanBossLeaveReason reason);
    /// Removes the player from the fight, and notifies everyone in it.
    void RemoveAndNotify(Player &player);

    void Notify(const BossFight &fight, const AnyMessage auto &message)
    {
        for (const auto &fighter : fight.Fighters())
            gameServer.Notify(*fighter.Player, message);
    }

    Clans &clans;
    GameServer &gameServer;
    Parties &parties;
    /// Parties that wait for a clan boss. They are in a list of their own, because their members may also
    /// belong to a party for group fights, which is in `parties`.
    Parties bossParties;
    ClanEvents &events;
    Exterminating &exterminating;
    Random &random;
    BossModifiers modifiers;
    std::vector<std::unique_ptr<RunningFight>> running;
    std::map<const Player *, double> deathTimes;
    /// True while the start of a fight removes the members from their party. No notifications are sent for
    /// that.
    bool isStarting = false;
    Subscriptions subscriptions;
};
