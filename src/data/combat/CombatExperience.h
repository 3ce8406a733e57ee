#pragma once

#include "data/skilling/TaskCompletion.h"

/// What one hit teaches. Client and server add the gains one by one, since each is rounded by itself.
struct CombatExperience {
    std::vector<ExperienceGain> Gains;
    float Total = 0;

    static CombatExperience OfHit(int damage, AttackStyle attackStyle, float expMultiplier = 1,
                                  const PlayerFacts &player = PlayerFacts::Local());
    static bool IsRoastedMeat(int itemId);
    /// What those learn who win roasted meat; once, however much it is. Nothing from other loot.
    static std::optional<ExperienceGain> OfLoot(int itemId, const PlayerFacts &player = PlayerFacts::Local());
};
