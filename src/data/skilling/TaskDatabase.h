#pragma once

#include <functional>

#include "data/loading/Collection.h"
#include "data/skilling/JobTask.h"

/// A group of tasks of the same type, for example everything made of silver.
struct TaskCollection {
    ObjectId _id;
    std::optional<std::vector<JobTask>> Items;
    std::string CustomId;
    int SortOrder = 0;

    /// Checks the game data: logs an error for each boss whose loot weights do not add up to 100. Always
    /// returns 100. Currently unused.
    float LootWeightSum() const;
    /// Always false, because `LootWeightSum` always returns 100. Currently unused.
    bool LootsWeighedIncorrectly() const { return LootWeightSum() != 100; }
};

/// All tasks of one type, in groups.
struct TaskData {
    std::string Key; ///< name of the `TaskType`
    std::vector<TaskCollection> Tasks;
};

/// All skilling tasks and monsters, by type and task id. Client and server use the same ids.
namespace TaskDatabase
{
using TasksById = OrderedMap<int, const JobTask *>;
inline OrderedMap<TaskType, TasksById> Tasks;

/// Logs an error and keeps the current tasks if there is no data.
void Initialize(std::optional<std::vector<TaskData>> &data);

/// Throws if the type has no task with that id.
const JobTask &GetTask(TaskType type, int taskId);
/// Returns `nullptr` if the type has no task with that id.
const JobTask *FindTask(TaskType type, int taskId);
/// The first task of the type for which `condition` returns true; `nullptr` if there is none.
const JobTask *FindTaskIf(TaskType type, const std::function<bool(const JobTask &)> &condition);
/// The first task of the type that produces the item; `nullptr` if there is none.
const JobTask *GetTaskByReward(TaskType type, int itemId);
} // namespace TaskDatabase
