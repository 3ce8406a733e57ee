#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "data/skilling/JobTask.h"

class ItemSlots;

/// An item in the inventory that teaches more about a skill, and is used up piece by piece.
struct ConsumableBoost {
    const ::Item *Item = nullptr;
    float Percentage = 0;

    /// The strongest one for the skill; of equals, that in the lowest slot.
    static std::optional<ConsumableBoost> Find(const ItemSlots &slots, Skill skill);
};

struct ExperienceGain {
    ::Skill Skill = {};
    float Amount = 0;
    bool operator==(const ExperienceGain &) const = default;
};

struct ItemChange {
    int ItemId = 0;
    std::int64_t Amount = 0;
    bool operator==(const ItemChange &) const = default;
};

/// What comes and, below 0, what goes, in this order. Client and server apply each entry by itself, and so
/// arrive at the same slots.
using ItemExchange = std::vector<ItemChange>;

/// One finished cycle of a task: first what it teaches, then what it takes and gives.
struct TaskCompletion {
    const JobTask &Task;

    // What the server has decided
    int ItemAmount = 0;
    TaskUpgradeInteraction UpgradeInteraction = {};
    TaskPotionInteraction PotionInteraction = {};

    // What follows from the running task
    TaskType RunningTaskType = {};
    std::optional<ConsumableBoost> Consumable = {};

    std::vector<ExperienceGain> GetExperience(const PlayerFacts &player = PlayerFacts::Local()) const;
    /// The task's own share of it.
    float GetTaskExperience(const PlayerFacts &player = PlayerFacts::Local()) const;
    ItemExchange GetItems(const PlayerFacts &player = PlayerFacts::Local()) const;
};
