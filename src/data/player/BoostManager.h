#pragma once

#include "data/skilling/JobTask.h"

/// The player's boosts of speed and experience, in percent. They come from equipment, houses, upgrades and
/// enchantments.
namespace BoostManager
{
/// The boost from all equipped items. A completionist cape boosts every skill.
float GetEquipmentBoost(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
float GetEnchantmentBoost(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
/// The player's total speed boost in the skill, from equipment, toolbelt and enchantments. Only the boost
/// from enchantments can contain a fraction.
float GetSkillingSpeedBoost(Skill skill, const PlayerFacts &player = PlayerFacts::Local());

/// The boost from the player's own house and the clan house together.
float GetExperienceBoostFromHousing(const PlayerFacts &player = PlayerFacts::Local());
int GetSkillingBoostFromUpgrades(const PlayerFacts &player = PlayerFacts::Local());
int GetSkillingBoostFromClanHouse(const PlayerFacts &player = PlayerFacts::Local());
int GetSkillingBoostFromClanUpgrades(const PlayerFacts &player = PlayerFacts::Local());

/// The duration of one cycle of the task, in milliseconds.
float GetTaskTimeWithModifiers(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
} // namespace BoostManager
