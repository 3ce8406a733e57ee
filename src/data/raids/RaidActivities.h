#pragma once

#include <vector>

#include "data/skilling/JobTask.h"

/// What the members of a raid's party can work on.
struct RaidActivity {
    ::RaidType RaidType = {};
    ::TaskType TaskType = {};
    bool HasChoice = false; ///< of several tasks; else it is the first one

    static std::vector<RaidActivity> Of(::RaidType raid);
    /// Null for one that the raid does not have.
    static const RaidActivity *Find(::RaidType raid, ::TaskType type);

    /// In a raid, smelting is forging.
    static ::TaskType GetTaskType(::TaskType activity);
    /// Null for a task that does not exist.
    static const JobTask *FindTask(::TaskType activity, int taskId);
    /// What can be made there, in the order of the tasks.
    static std::vector<const JobTask *> GetChoices(::TaskType activity);
    /// What the vault has to hold for it. No work in a raid brings gold or what grows on a field, so nobody
    /// is asked for that.
    static std::vector<ItemIdWithCost> GetCosts(const JobTask &task);
};

/// What a finished cycle teaches whoever has done it.
struct RaidExperience {
    ::Skill Skill = {};
    float Experience = 0;

    explicit RaidExperience(::TaskType activity, const JobTask *task);
};
