#pragma once

#include <vector>

#include "data/skilling/JobTask.h"

/// An activity that the members of a raid party can choose, such as mining.
struct RaidActivity {
    ::RaidType RaidType = {};
    ::TaskType TaskType = {};
    bool HasChoice = false; ///< the player chooses a task; otherwise the first task is used

    static std::vector<RaidActivity> Of(::RaidType raid);
    /// Returns `nullptr` if the raid does not have the activity.
    static const RaidActivity *Find(::RaidType raid, ::TaskType type);

    /// Returns `Smithing` for `Smelting`, because raids use the smithing tasks for it. Other types stay the
    /// same.
    static ::TaskType GetTaskType(::TaskType activity);
    /// Returns `nullptr` if there is no such task.
    static const JobTask *FindTask(::TaskType activity, int taskId);
    /// The tasks that the player can choose from, in the order of the game data.
    static std::vector<const JobTask *> GetChoices(::TaskType activity);
    /// The items that the raid's vault must contain for the task. Leaves out gold and farming products,
    /// because players cannot get them in a raid.
    static std::vector<ItemIdWithCost> GetCosts(const JobTask &task);
};

/// The experience that a player gains for a finished cycle.
struct RaidExperience {
    ::Skill Skill = {};
    float Experience = 0;

    explicit RaidExperience(::TaskType activity, const JobTask *task);
};
