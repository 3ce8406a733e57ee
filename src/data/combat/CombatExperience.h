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

namespace PlayerCombatCalc
{
/// What each hit teaches those who fight in a group of so many. Alone it is 1.
float GetGroupExperienceMultiplier(size_t members, bool withClanMate,
                                   const PlayerFacts &player = PlayerFacts::Local());
/// What one attack skill gets for that damage with the weapon in his hand, without an ad boost.
float GetBaseExperienceForCombatHit(int damage, float expMultiplier,
                                    const PlayerFacts &player = PlayerFacts::Local());
/// The same for all skills together, health included.
float GetFullBaseExperienceForCombatHit(int damage, float expMultiplier);
} // namespace PlayerCombatCalc
