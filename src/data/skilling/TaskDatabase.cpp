#include "data/skilling/TaskDatabase.h"

#include <algorithm>
#include <charconv>

#include "base/Log.h"
#include "base/NumberFormat.h"
#include "base/Utf8.h"
#include "data/combat/WeightedItemLoot.h"

TOLERANT_RECORD(TaskCollection, _id, Items, CustomId, SortOrder)
STRICT_RECORD(TaskData, Key, Tasks)

namespace
{
OrderedMap<TaskType, OrderedMap<int, const JobTask *>> tasksByReward;

std::optional<TaskType> ParseTaskType(std::string_view key)
{
    for (const auto &member : MembersOf<TaskType>().All())
        if (Utf8::EqualsIgnoringCase(member.name, key))
            return TaskType(member.value);
    int number = 0;
    const auto [end, error] = std::from_chars(key.data(), key.data() + key.size(), number);
    if (error == std::errc() && end == key.data() + key.size())
        return TaskType(number);
    return std::nullopt;
}

TaskDatabase::TasksById NumberTasks(std::vector<TaskCollection> &collections)
{
    std::ranges::stable_sort(collections, {}, &TaskCollection::SortOrder);
    TaskDatabase::TasksById tasks;
    for (auto &collection : collections) {
        if (!collection.Items)
            throw std::invalid_argument("The tasks \"" + collection.CustomId + "\" have no \"Items\"");
        for (auto &task : *collection.Items) {
            task.TaskId = int(tasks.Size());
            task.IdentifiableType = collection.CustomId;
            tasks.Add(task.TaskId, &task);
        }
    }
    return tasks;
}

void IndexRewards()
{
    tasksByReward.Clear();
    for (const auto &[type, tasks] : TaskDatabase::Tasks) {
        auto &byReward = tasksByReward.Add(type, {});
        for (const auto &[id, task] : tasks)
            if (!byReward.Contains(task->ItemReward))
                byReward.Add(task->ItemReward, task);
    }
}
} // namespace

float TaskCollection::LootWeightSum() const
{
    constexpr float expectedSum = 100;
    if (Items)
        for (const auto &task : *Items)
            if (const float sum = WeightedItemLoot::SumOfWeights(task.Loot);
                task.IsBoss && sum != expectedSum)
                Log::Error("Task " + task.Name + " has a loot weight sum of " + NumberFormat::Invariant(sum) +
                           "!");
    return expectedSum;
}

void TaskDatabase::Initialize(std::optional<std::vector<TaskData>> &data)
{
    if (!data) {
        Log::Error("Can't initialize null tasks");
        return;
    }
    OrderedMap<TaskType, TasksById> tasks;
    for (auto &[key, collections] : *data) {
        if (const auto type = ParseTaskType(key))
            tasks.Add(*type, NumberTasks(collections));
        else
            Log::Warning("Couldn't parse collection " + key + " to a TaskType.");
    }
    Tasks = std::move(tasks);
    IndexRewards();
}

const JobTask &TaskDatabase::GetTask(TaskType type, int taskId)
{
    if (const auto *task = FindTask(type, taskId))
        return *task;
    throw std::out_of_range("There is no task " + EnumName(type) + ' ' + std::to_string(taskId));
}

const JobTask *TaskDatabase::FindTask(TaskType type, int taskId)
{
    const auto *tasks = Tasks.Find(type);
    const auto *task = tasks ? tasks->Find(taskId) : nullptr;
    return task ? *task : nullptr;
}

const JobTask *TaskDatabase::FindTaskIf(TaskType type, const std::function<bool(const JobTask &)> &condition)
{
    if (const auto *tasks = Tasks.Find(type))
        for (const auto &[id, task] : *tasks)
            if (condition(*task))
                return task;
    return nullptr;
}

const JobTask *TaskDatabase::GetTaskByReward(TaskType type, int itemId)
{
    const auto *tasks = tasksByReward.Find(type);
    const auto *task = tasks ? tasks->Find(itemId) : nullptr;
    return task ? *task : nullptr;
}
