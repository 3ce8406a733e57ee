#pragma once

#include "data/skilling/TaskCompletion.h"

/// The experience that a hit gives in each skill. Client and server must add the gains one by one, because
/// each gain is rounded separately.
struct CombatExperience {
    std::vector<ExperienceGain> Gains;
    float Total = 0;

    static CombatExperience OfHit(int damage, AttackStyle attackStyle, float expMultiplier = 1,
                                  const PlayerFacts &player = PlayerFacts::Local());
    static bool IsRoastedMeat(int itemId);
    /// The cooking experience that a player gains for looting roasted meat, whatever the amount.
    /// `std::nullopt` for other items, and for players who cannot cook the meat yet.
    static std::optional<ExperienceGain> OfLoot(int itemId, const PlayerFacts &player = PlayerFacts::Local());
};
