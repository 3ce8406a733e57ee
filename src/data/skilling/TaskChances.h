#pragma once

#include "data/skilling/JobTask.h"

/// What a cycle can bring beyond the usual, for a player's upgrades and for what he wears. The server rolls
/// these chances, and the client reckons with them. They are in percent, and 0 where nothing can happen.
namespace TaskChances
{
/// One more piece of the product.
int GetExtraItemChance(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
/// The materials stay.
int GetFreeCycleChance(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
/// A fish comes out of the water cooked.
int GetChanceToCook(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());

/// A piece that another task yields, found on the side.
struct BonusItem {
    TaskUpgradeInteraction Interaction = {};
    const JobTask *Source = nullptr;
    int Chance = 0;
};
std::optional<BonusItem> GetBonusItem(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
/// The task that yields what such an interaction adds to a completion; null with none.
const JobTask *FindSourceOfBonusItem(const JobTask &task, TaskUpgradeInteraction interaction);
} // namespace TaskChances
