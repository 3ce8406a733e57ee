#include "screens/skilling/TaskPages.h"

#include "state/player/TaskManager.h"

TaskPages::TaskPages(NavigationManager &navigation)
    : navigation(navigation), tables(TaskManager::OnTasksInitialized.Subscribe([this] { SetupTasks(); }))
{
}

ContentPageTasks *TaskPages::Find(TaskType type) const
{
    for (ContentPage &page : navigation.contentPages)
        if (auto *taskPage = qobject_cast<ContentPageTasks *>(&page); taskPage && taskPage->TaskType == type)
            return taskPage;
    return nullptr;
}

void TaskPages::SetupTasks()
{
    for (const auto &[type, tasksById] : TaskManager::Instance().Tasks) {
        auto *page = Find(type);
        if (!page) {
            Log::Warning("Content page for " + EnumName(type) + " not found");
            continue;
        }
        ContentPageTasks::Tasks tasks;
        for (const auto &[id, task] : tasksById)
            tasks.push_back(task);
        page->SetupTasks(tasks);
    }
}
