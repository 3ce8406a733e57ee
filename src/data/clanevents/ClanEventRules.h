#pragma once

#include "data/Enums.h"
#include "data/PlayerFacts.h"

struct Item;
struct JobTask;

/// Rules of clan events, shared by client and server.
namespace ClanEventRules
{
// Skilling events. At a fixed interval, each participant's power is added to the points of the event.

/// The power that a skill level gives without boosts: half the level, but at least 1.
float CalculatePowerFromSkill(int level);
/// The player's power: the points that the player adds to the event at regular intervals, rounded down.
/// `boost` is the player's speed boost in the skill, in percent.
int CalculateTotalPower(int level, float boost);
int CalculateTotalPower(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
/// The number of points that gives the full reward.
float GetMaxPointsForEvent();
/// The percentage of the full reward for that many points.
float CalculateRewardPercentage(float points);

// Combat events, in which the clan fights a single enemy with a lot of health

bool IsCombatEvent(ClanEventType type);
/// Hits give multiplied experience until the player has received this amount in the event.
inline constexpr float MaxMultipliedExperience = 200'000;
float GetExperienceMultiplier(ClanEventType type, float experienceReceived);
/// The enemy of combat events; `nullptr` if the game data does not contain it.
const JobTask *FindEnemy();
/// Scales the enemy's health with the number of participants.
int CalculateEnemyHealth(int healthForOnePlayer, int participants);

/// The item that a clan receives from an event or a boss. Logs an error and returns `nullptr` if the game
/// data does not contain it.
const Item *FindReward(int itemId);
} // namespace ClanEventRules
