#pragma once

#include "data/skilling/JobTask.h"

/// The probabilities of bonuses when a task is completed, in percent. They depend on the player's upgrades
/// and equipment. The server uses them to decide, the client uses them for forecasts.
namespace TaskChances
{
/// The probability of one additional product.
int GetExtraItemChance(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
/// The probability that a completion uses up no materials.
int GetFreeCycleChance(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
/// The probability that a caught fish is already cooked.
int GetChanceToCook(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());

/// An additional item that is normally the product of another task.
struct BonusItem {
    TaskUpgradeInteraction Interaction = {};
    const JobTask *Source = nullptr;
    int Chance = 0;
};
std::optional<BonusItem> GetBonusItem(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
/// The task whose product the player gets as a bonus item through the given effect; `nullptr` if the effect
/// adds no item.
const JobTask *FindSourceOfBonusItem(const JobTask &task, TaskUpgradeInteraction interaction);
} // namespace TaskChances
