#include "screens/skilling/MultiDocumentTaskSetup.h"

#include "state/skilling/TaskManager.h"

void MultiDocumentTaskSetup::Setup()
{
    Log::Info("Setting up " + EnumName(page.TaskType));
    OrderedMap<std::string, ContentPageTasks::Tasks> groups;
    for (const auto &[id, task] : TaskManager::Instance().Tasks.At(page.TaskType)) {
        if (task->Disabled)
            Log::Info(task->Name + " is disabled");
        else if (task->IdentifiableType.empty())
            Log::Info("Smithing item '" + task->Name + "' doesn't have an IdentifiableType! This is needed!");
        else if (auto *group = groups.Find(task->IdentifiableType))
            group->push_back(task);
        else
            groups.Add(task->IdentifiableType, {task});
    }
    page.SetupTasksWithMultipleDocuments(groups);
}
