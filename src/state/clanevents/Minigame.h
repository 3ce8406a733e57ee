#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>
#include <vector>

#include "base/DateTime.h"
#include "data/Enums.h"
#include "data/items/ItemIdWithCost.h"

struct NetworkMinigamePlayer;

/// One event of the clan: offered, announced or running.
struct Minigame {
    ::Skill Skill{};           ///< one of the combat skills makes it a fight
    ClanEventType EventType{}; ///< `None` for one that is offered
    DateTime StartTime;
    DateTime EndTime;
    bool AutoRun = false; ///< another one follows

    bool IsCombatEvent() const;
};

/// Somebody who takes part, with what he has reached as far as it is known here.
struct MinigameParticipant {
    std::string Username;
    std::uint8_t Index = 0; ///< by which the server tells of his hits
    int SkillLevel = 0;
    int AttackPower = 0;   ///< in a fight, the most that he hits
    int EventProgress = 0; ///< points, or damage
    double AttackedAt = 0; ///< by the frame clock
    float ExperienceReceived = 0;
    int LootRolls = 0;
};

/// Somebody who has won something in a fight for loot. He is still one when he has gone.
struct MinigameWinner {
    std::string Username;
    int DamageDealt = 0;              ///< until he went
    std::vector<ItemIdWithCost> Loot; ///< one entry for each item
};

/// All who take part, in the order in which they came.
class MinigameParticipants
{
public:
    const std::vector<MinigameParticipant> &All() const { return all; }
    size_t Size() const { return all.size(); }
    bool Contains(const std::string &username) const { return byName.contains(username); }

    // Null for somebody else
    MinigameParticipant *Find(const std::string &username);
    /// The first one who has the index. After somebody has left it may belong to two.
    MinigameParticipant *FindByIndex(std::uint8_t index);

    /// In place of whoever had the name.
    void Add(const NetworkMinigamePlayer &player);
    void Remove(const std::string &username);
    void Rename(const std::string &before, const std::string &now);
    void Clear();
    /// Everybody adds his power to his points.
    void CountAttack();

private:
    void FillIndexes();

    std::vector<MinigameParticipant> all;
    std::unordered_map<std::string, size_t> byName;
    std::unordered_map<std::uint8_t, size_t> byIndex;
};
