#pragma once

#include "data/skilling/JobTask.h"

/// Probabilities of bonuses in a task cycle, from the player's upgrades and equipment. In percent, 0 if the
/// bonus is not possible. The server rolls them, the client uses them for forecasts.
namespace TaskChances
{
/// The probability of one additional product.
int GetExtraItemChance(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
/// The probability that the cycle uses up no materials.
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
/// The task whose product the interaction adds to a completion; `nullptr` if it adds nothing.
const JobTask *FindSourceOfBonusItem(const JobTask &task, TaskUpgradeInteraction interaction);
} // namespace TaskChances
