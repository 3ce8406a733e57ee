#pragma once

#include <functional>

#include "data/loading/Collection.h"
#include "data/skilling/JobTask.h"

/// Tasks of one type that belong together, such as everything made of silver.
struct TaskCollection {
    ObjectId _id;
    std::optional<std::vector<JobTask>> Items;
    std::string CustomId;
    int SortOrder = 0;

    // For whoever writes the data
    /// Logs every boss whose loot does not weigh 100 together. That is all: the answer is 100 also then.
    float LootWeightSum() const;
    bool LootsWeighedIncorrectly() const { return LootWeightSum() != 100; }
};

/// All collections of one task type.
struct TaskData {
    std::string Key; ///< the name of the type
    std::vector<TaskCollection> Tasks;
};

/// Every skilling task and monster, by type and number. The server numbers them the same way.
namespace TaskDatabase
{
using TasksById = OrderedMap<int, const JobTask *>;
inline OrderedMap<TaskType, TasksById> Tasks;

/// Without data the tasks stay as they are.
void Initialize(std::optional<std::vector<TaskData>> &data);

/// Throws for a task that does not exist.
const JobTask &GetTask(TaskType type, int taskId);
/// Null for such a task.
const JobTask *FindTask(TaskType type, int taskId);
/// The first task of that type that fits; null with none.
const JobTask *FindTaskIf(TaskType type, const std::function<bool(const JobTask &)> &fits);
/// The first task of that type that makes the item; null with none.
const JobTask *GetTaskByReward(TaskType type, int itemId);
} // namespace TaskDatabase
