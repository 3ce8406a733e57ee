#pragma once

#include <vector>

#include "data/skilling/JobTask.h"

/// An activity that the members of a raid party can choose, such as mining.
struct RaidActivity {
    ::RaidType RaidType = {};
    ::TaskType TaskType = {};
    bool HasTaskChoice = false; ///< the player chooses a task; otherwise the first task is used

    static std::vector<RaidActivity> Of(::RaidType raid);
    /// Finds an activity of the raid. Returns `nullptr` if the raid does not have it.
    static const RaidActivity *Find(::RaidType raid, ::TaskType type);

    /// Returns the task type whose tasks the activity uses. This is `Smithing` for `Smelting`, and otherwise
    /// the activity itself.
    static ::TaskType GetTaskType(::TaskType activity);
    /// Returns `nullptr` if there is no such task.
    static const JobTask *FindTask(::TaskType activity, int taskId);
    /// The tasks that the player can choose from, in the order of the game data.
    static std::vector<const JobTask *> GetTaskChoices(::TaskType activity);
    /// The items that the task uses up from the raid's vault. Gold and farming products are left out, because
    /// players cannot get them in a raid.
    static std::vector<ItemIdWithCost> GetCosts(const JobTask &task);
};

/// The experience that a player gains for completing an activity once.
struct RaidExperience {
    ::Skill Skill = {};
    float Experience = 0;

    explicit RaidExperience(::TaskType activity, const JobTask *task);
};
