#pragma once

#include "data/skilling/JobTask.h"

/// The probabilities of bonuses when a task is completed. They depend on the player's upgrades and equipment.
/// The server uses them to decide, the client uses them for forecasts.
namespace TaskChances
{
/// The probability of one additional product, in percent.
int GetExtraItemChance(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
/// The probability that a completion uses up no materials, in percent.
int GetChanceToSaveMaterials(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
/// The probability that a caught fish is already cooked, in percent.
int GetChanceToCook(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());

/// An additional item from a task that normally gives another item, for example a plank while woodcutting.
struct BonusItem {
    TaskUpgradeInteraction Effect = {}; ///< identifies the bonus in messages
    const JobTask *Source = nullptr;    ///< the task that normally makes the item
    int Chance = 0;                     ///< percent
};
std::optional<BonusItem> GetBonusItem(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
/// The task that normally makes the bonus item, for example the carpentry task for a plank that the player
/// gets while woodcutting. Returns `nullptr` if `effect` gives no bonus item.
const JobTask *FindSourceOfBonusItem(const JobTask &task, TaskUpgradeInteraction effect);
} // namespace TaskChances
