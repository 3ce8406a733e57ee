#pragma once

#include "data/raids/CitadelFortress.h"
#include "data/raids/RaidActivities.h"
#include "data/raids/RaidNodes.h"
#include "messages/RaidMessages.h"
#include "server/GameServer.h"
#include "server/clanevents/ClanCups.h"
#include "server/raids/RaidFight.h"

/// One party's way through a raid, from the first preparation to its end. It goes on by itself.
class RaidRun
{
public:
    RaidRun(GameServer &gameServer, ClanCups &cups, RewardDelivery &rewardDelivery, Random &random,
            const RaidsLevelInfo &level, const std::vector<Player *> &party, const double &speed);

    /// Tells everybody that it begins.
    void Begin();
    bool IsOver() const { return isOver; }

    const RaidsLevelInfo &Level() const { return level; }
    const RaidNodes &Nodes() const { return nodes; }
    const RaidVault &Vault() const { return vault; }
    const std::optional<CitadelFortress> &Fortress() const { return fortress; }
    const RaidRunParty &Party() const { return party; }
    RaidRunMember *Find(const Player &player) const;

    // What its members ask for
    /// The first task of a kind of work without a choice, else that one; null when he may not.
    const JobTask *FindTaskFor(const Player &player, TaskType activity, int taskId) const;
    void StartWork(Player &player, TaskType activity, int taskId);
    void EndWork(Player &player);
    /// Wears it, or refines his weapon with it. False when he cannot.
    bool UseItem(Player &player, const Item &item);
    bool TakeOff(Player &player, const Item &item);
    /// The others close up. Without a real player among them it ends.
    void Leave(const Player &player);

    // For whoever does not want to wait
    void EndPreparation() { preparationEnd = 0; }
    void Give(const Item &item, int amount);
    void DecideBattle(bool won) { decided = won; }

private:
    Routine<> Play();
    Routine<> Prepare(int seconds);
    Routine<> Fight();
    Routine<> Besiege();
    void Finish(bool won);
    bool IsLost() const;
    std::vector<JobTask> ChooseEnemies() const;
    size_t CountEnemies() const;

    void Notify(const RaidFight::PlayerHit &blow) const;
    void Notify(const RaidFight::EnemyHit &blow) const;

    bool IsPaid(const JobTask &task) const;
    Routine<> RunCycles(RaidRunMember &member);
    void Complete(RaidRunMember &member);
    void BringLoot(const RaidRunMember &member, int itemId, int amount);
    void Stop(RaidRunMember &member);
    void Wear(RaidRunMember &member, const Item &item);
    std::uint8_t IndexOf(const RaidRunMember &member) const;

    void NotifyAll(const AnyMessage auto &message, const RaidRunMember *except = nullptr) const
    {
        gameServer.OnImportantChange();
        for (const auto &member : party)
            if (member.get() != except)
                gameServer.Notify(member->Player, message);
    }

    GameServer &gameServer;
    ClanCups &cups;
    RewardDelivery &rewardDelivery;
    Random &random;
    const RaidsLevelInfo &level;
    const double &speed;
    RaidNodes nodes;
    RaidRunParty party;
    RaidVault vault;
    std::optional<CitadelFortress> fortress;
    std::optional<RaidFight> fight;
    double began = 0;
    double preparationEnd = 0;
    std::optional<bool> decided; ///< how the battle is to end
    bool isOver = false;
    RoutineSlot way;
};
