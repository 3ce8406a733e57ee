#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "data/skilling/JobTask.h"

class ItemSlots;

/// An item in the inventory that raises the experience in a skill. Each completion uses up one.
struct ConsumableBoost {
    const ::Item *Item = nullptr;
    float Percentage = 0;

    /// The strongest consumable for the skill. If several are equally strong, returns the one in the first
    /// slot.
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

/// Items that a player receives (positive amounts) and loses (negative amounts). Client and server apply the
/// entries one by one in this order, so that items end up in the same slots.
using ItemExchange = std::vector<ItemChange>;

/// A completed task, with the experience and items that it gives. Apply the experience before the items.
struct TaskCompletion {
    const JobTask &Task;

    // Decided by the server
    int ItemAmount = 0;
    TaskUpgradeInteraction UpgradeInteraction = {}; ///< how an upgrade or item changed the result, if at all
    TaskPotionInteraction PotionInteraction = {};   ///< how a potion changed the result, if at all

    // Taken from the running task
    TaskType RunningTaskType = {};
    std::optional<ConsumableBoost> Consumable = {};

    std::vector<ExperienceGain> GetExperience(const PlayerFacts &player = PlayerFacts::Local()) const;
    /// The experience in the task's own skill. Excludes experience in a second skill, such as the cooking
    /// experience when an upgrade cooks a caught fish.
    float GetTaskExperience(const PlayerFacts &player = PlayerFacts::Local()) const;
    ItemExchange GetItems(const PlayerFacts &player = PlayerFacts::Local()) const;
};
