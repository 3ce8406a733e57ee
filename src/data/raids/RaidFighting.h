#pragma once

#include <vector>

#include "data/skilling/JobTask.h"

struct Item;

/// What client and server reckon alike in the battles of a raid.
namespace RaidFighting
{
/// The health with which somebody goes into the next battle. Nobody loses any.
int RecoverHealth(int health, int maxHealth);
/// The enemy with its levels raised by that many percent. It defends itself and lives as before.
JobTask Strengthen(JobTask enemy, int offensiveStatsBoostPercentage);
/// Between two attacks of each enemy, in milliseconds. They differ, so that not all strike at once.
std::vector<int> GetAttackIntervals(const std::vector<const JobTask *> &enemies);
} // namespace RaidFighting

/// What a gemstone makes of the weapon that somebody carries in a raid.
struct RaidRefinement {
    const Item *Result = nullptr; ///< null when there is none
    std::string Refusal;          ///< why not, as a text key; empty when he need not be told

    RaidRefinement(const Item &gemstone, const Item *weapon,
                   const PlayerFacts &player = PlayerFacts::Local());

    static bool IsGemstone(const Item &item);
};
