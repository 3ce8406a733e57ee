#pragma once

#include "data/combat/CombatCalc.h"
#include "data/combat/WeightedItemLoot.h"
#include "engine/GameTime.h"
#include "engine/SingleRoutine.h"
#include "messages/PayloadRecords.h"
#include "server/Player.h"

struct JobTask;

/// A running clan event: the participants and their progress. It sends no messages.
class ClanEvent
{
public:
    struct Member {
        ::Player *Player;
        std::uint8_t Index = 0;
        int ProgressPerRound = 0; ///< depends on level and equipment; in a fight, the maximum damage
        int Progress = 0;
        float ExperienceReceived = 0;
        int SkillingRounds = 0; ///< rounds of a skilling event in which the player was online
        bool IsOffline = false; ///< the player is offline, but keeps the progress

        double GetMinutesOfSkilling() const;
    };
    /// The damage and the loot of one round of a fight.
    struct RoundResult {
        OrderedMap<std::uint8_t, int> Damages;        ///< by `Member::Index`
        OrderedMap<std::string, ItemIdWithCost> Loot; ///< item id and amount, by player name
    };

    const std::string ClanName; ///< empty if the event was offered to all players
    const ClanEventType Type;
    const ::Skill Skill;
    const DateTime StartTime = GameTime::Now();
    bool AutoRun = false;
    double LastAttackTime; ///< seconds on the frame clock
    SingleRoutine Rounds;

    ClanEvent(std::string clanName, ClanEventType type, ::Skill skill, const std::vector<Player *> &players,
              Random &random);

    const std::vector<Member> &Members() const { return members; }
    /// Returns the participants who are online.
    std::vector<Player *> Players() const;
    bool Has(const Player &player) const;
    void Remove(const Player &player);
    std::vector<NetworkMinigamePlayer> Describe() const;

    /// Sets whether the participant is online. In a skilling event, an offline participant makes no progress.
    const Member &SetOffline(const Player &player, bool isOffline);
    /// Runs one round of a skilling event, in which each online participant makes progress. Returns the
    /// participants whose `ProgressPerRound` has changed.
    std::vector<const Member *> RunSkillingRound();
    /// All participants attack the enemy once and gain experience.
    RoundResult AttackEnemy(Random &random);
    int EnemyHealth = 0;

private:
    std::optional<ItemIdWithCost> RollLoot(Player &player, int damage, Random &random);

    const JobTask *enemy;
    std::vector<Member> members;
    WeightedItemLoot loot;
};
