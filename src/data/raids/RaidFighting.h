#pragma once

#include <vector>

#include "data/skilling/JobTask.h"

struct Item;

/// Rules for the battles of a raid, shared by client and server.
namespace RaidFighting
{
/// The player's health at the start of the next battle. Low health is raised to a certain percentage of the
/// maximum.
int RecoverHealth(int health, int maxHealth);
/// Raises the enemy's offensive levels by the percentage. Its defence and health stay the same.
JobTask RaiseOffensiveLevels(JobTask enemy, int offensiveStatsBoostPercentage);
/// Milliseconds between two attacks of each enemy. The intervals differ, so that the enemies do not all
/// attack at the same time.
std::vector<int> GetAttackIntervals(const std::vector<const JobTask *> &enemies);
} // namespace RaidFighting

/// The result of refining a player's weapon with a gemstone in a raid.
struct RaidRefinement {
    const Item *Result = nullptr; ///< `nullptr` if the weapon cannot be refined
    std::string ErrorKey;         ///< translation key of the error; empty if the player gets no message

    RaidRefinement(const Item &gemstone, const Item *weapon,
                   const PlayerFacts &player = PlayerFacts::Local());

    static bool IsGemstone(const Item &item);
};
