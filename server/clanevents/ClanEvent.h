#pragma once

#include "data/combat/CombatCalc.h"
#include "data/combat/WeightedItemLoot.h"
#include "engine/RoutineSlot.h"
#include "messages/PayloadRecords.h"
#include "server/Player.h"

struct JobTask;

/// An event that runs: who takes part, and how far everybody is. It tells nobody.
class ClanEvent
{
public:
    struct Member {
        ::Player *Player;
        std::uint8_t Index = 0;
        int Power = 0;
        int Progress = 0;
        float ExperienceReceived = 0;
        OrderedMap<int, int> Won; ///< amounts by item id, in a fight
        int Attacks = 0;          ///< in an event of a skill
        bool IsAway = false;      ///< so his points wait for him

        double MinutesWorked() const;
    };
    /// What one round of a fight has brought.
    struct Blows {
        OrderedMap<std::uint8_t, int> Damages;
        OrderedMap<std::string, ItemIdWithCost> Loot;
    };

    const std::string ClanName; ///< empty for one that was offered to everybody
    const ClanEventType Type;
    const ::Skill Skill;
    bool AutoRun = false;
    double AttackedAt; ///< by the frame clock
    RoutineSlot Rounds;

    ClanEvent(std::string clanName, ClanEventType type, ::Skill skill, const std::vector<Player *> &players,
              Random &random);

    const std::vector<Member> &Members() const { return members; }
    /// Those who are here.
    std::vector<Player *> Players() const;
    bool Has(const Player &player) const;
    void Remove(const Player &player);
    std::vector<NetworkMinigamePlayer> Describe() const;

    /// In an event of a skill: while he is away he has no power.
    const Member &SetAway(const Player &player, bool isAway);
    /// Whoever is here adds his power to his points. Answers whose power is another than before.
    std::vector<const Member *> CountAttack();
    /// Everybody strikes the enemy, and learns from it.
    Blows Strike(Random &random);
    int EnemyHealth = 0;

private:
    std::optional<ItemIdWithCost> RollLoot(Player &player, int damage, Random &random);

    const JobTask *enemy;
    std::vector<Member> members;
    WeightedItemLoot loot;
};
