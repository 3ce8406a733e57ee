#pragma once

#include "data/skilling/JobTask.h"

/// What makes a player faster and teaches him more: worn items, houses, upgrades and enchantments. All in
/// percent.
namespace BoostManager
{
/// What the worn items give together, with the share that a completionist cape adds to every skill.
float GetEquipmentBoost(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
float GetEnchantmentBoost(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
/// Equipment and toolbelt in whole percents, enchantments as they are.
float GetSkillingSpeedBoost(Skill skill, const PlayerFacts &player = PlayerFacts::Local());

/// The player's own house and the clan's.
float GetExperienceBoostFromHousing(const PlayerFacts &player = PlayerFacts::Local());
int GetSkillingBoostFromUpgrades(const PlayerFacts &player = PlayerFacts::Local());
int GetSkillingBoostFromClanHouse(const PlayerFacts &player = PlayerFacts::Local());
int GetSkillingBoostFromClanUpgrades(const PlayerFacts &player = PlayerFacts::Local());

/// How long one cycle of the task takes the player, in milliseconds.
float GetTaskTimeWithModifiers(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
} // namespace BoostManager
