#pragma once

#include "data/raids/CitadelFortress.h"
#include "data/raids/RaidActivities.h"
#include "data/raids/RaidNodes.h"
#include "messages/RaidMessages.h"
#include "server/GameServer.h"
#include "server/clanevents/ClanCups.h"
#include "server/raids/RaidFight.h"

/// A running raid of one party, with its preparations and battles. It advances automatically.
class RaidRun
{
public:
    RaidRun(GameServer &gameServer, ClanCups &cups, Random &random, const RaidsLevelInfo &level,
            const std::vector<Player *> &party, const double &speed);

    /// Notifies the party, and starts the raid.
    void Begin();
    bool IsOver() const { return isOver; }

    const RaidsLevelInfo &Level() const { return level; }
    const RaidNodes &Nodes() const { return nodes; }
    const RaidVault &Vault() const { return vault; }
    const std::optional<CitadelFortress> &Fortress() const { return fortress; }
    const RaidRunParty &Party() const { return party; }
    RaidRunMember *Find(const Player &player) const;

    /// Returns the task for this activity. `taskId` only matters if the activity has a choice of tasks.
    /// Returns `nullptr` if the player cannot do the task now.
    const JobTask *FindTaskFor(const Player &player, TaskType activity, int taskId) const;
    void StartTask(Player &player, TaskType activity, int taskId);
    void EndTask(Player &player);
    /// Equips the item, or uses a gemstone to refine the player's weapon. Returns false if that is not
    /// possible.
    bool UseItem(Player &player, const Item &item);
    bool TakeOff(Player &player, const Item &item);
    /// Removes the player. The index of all later members decreases by one. The raid ends if no real player
    /// is left.
    void Leave(const Player &player);

    // For tests and the console, to skip parts of the raid
    void EndPreparation() { preparationEnd = 0; }
    void Give(const Item &item, int amount);
    void DecideBattle(bool won) { decidedOutcome = won; }

private:
    Routine<> Play();
    Routine<> Prepare(int seconds);
    Routine<> Fight();
    Routine<> Besiege();
    void Finish(bool won);
    bool IsLost() const;
    std::vector<JobTask> ChooseEnemies() const;
    size_t CountEnemies() const;

    void Notify(const RaidFight::PlayerHit &attack) const;
    void Notify(const RaidFight::EnemyHit &attack) const;

    bool HasMaterials(const JobTask &task) const;
    Routine<> RunCycles(RaidRunMember &member);
    void Complete(RaidRunMember &member);
    void AddToVault(const RaidRunMember &member, int itemId, int amount);
    void Stop(RaidRunMember &member);
    void Equip(RaidRunMember &member, const Item &item);
    std::uint8_t IndexOf(const RaidRunMember &member) const;

    void NotifyAll(const AnyMessage auto &message, const RaidRunMember *except = nullptr) const
    {
        gameServer.OnChangeToSave();
        for (const auto &member : party)
            if (member.get() != except)
                gameServer.Notify(member->Player, message);
    }

    GameServer &gameServer;
    ClanCups &cups;
    Random &random;
    const RaidsLevelInfo &level;
    const double &speed;
    RaidNodes nodes;
    RaidRunParty party;
    RaidVault vault;
    std::optional<CitadelFortress> fortress;
    std::optional<RaidFight> fight;
    double startTime = 0;
    double preparationEnd = 0;
    std::optional<bool> decidedOutcome; ///< whether the party wins, if `DecideBattle` was called
    bool isOver = false;
    SingleRoutine progress;
};
