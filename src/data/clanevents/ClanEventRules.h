#pragma once

#include "data/Enums.h"
#include "data/PlayerFacts.h"

struct Item;
struct JobTask;

/// What client and server reckon alike of a clan's events.
namespace ClanEventRules
{
// Events of a skill: a race for points, in which everybody adds his power at each interval

/// What the level alone gives. It may end in a half.
float CalculatePowerFromSkill(int level);
/// With the boost of speed, in percent, that a player has in the skill. Only whole points count.
int CalculateTotalPower(int level, float boost);
int CalculateTotalPower(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
/// The points that bring the whole reward.
float GetMaxPointsForEvent();
/// How much of the reward so many points bring, in percent.
float CalculateRewardPotential(float points);

// Fights against one big enemy

bool IsFight(ClanEventType type);
/// What a hit teaches is multiplied, until somebody has learned so much of them.
inline constexpr float MaxMultipliedExperience = 200'000;
float GetExperienceMultiplier(ClanEventType type, float experienceReceived);
/// Null when the game data has none.
const JobTask *FindEnemy();
/// It grows with those who fight it.
int CalculateEnemyHealth(int healthForOne, int participants);

/// What an event or a boss brings. Null, and a line in the log, for an item that the game data lacks.
const Item *FindReward(int itemId);
} // namespace ClanEventRules
