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

/// One finished cycle of a task: what it teaches, takes and gives. Client and server apply the three in this
/// order, each entry by itself, and so arrive at the same experience and the same slots.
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
    std::vector<ItemChange> GetItemsTaken(const PlayerFacts &player = PlayerFacts::Local()) const;
    std::vector<ItemChange> GetItemsGiven() const;
};
