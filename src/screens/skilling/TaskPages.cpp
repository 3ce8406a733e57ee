#include "screens/skilling/TaskPages.h"

#include "screens/skilling/MultiDocumentTaskSetup.h"
#include "screens/skilling/SkillingContentPage.h"
#include "state/skilling/TaskManager.h"

TaskPages::TaskPages(NavigationManager &navigation)
    : navigation(navigation), tables(TaskManager::OnTasksInitialized.Subscribe([this] { SetupTasks(); }))
{
}

void TaskPages::AddSkillingPages()
{
    navigation.AddPage<SkillingContentPage>(TaskType::Woodcutting);
    navigation.AddPage<SkillingContentPage>(TaskType::Fishing);
    navigation.AddPage<SkillingContentPage>(TaskType::Mining);
    navigation.AddPage<SkillingContentPage>(TaskType::Foraging);
    navigation.AddPage<SkillingContentPage>(TaskType::Farming);
    navigation.AddPage<SkillingContentPage>(TaskType::Smelting);
    navigation.AddPage<SkillingContentPage>(TaskType::Smithing).UseCustomSetup<MultiDocumentTaskSetup>();
    navigation.AddPage<SkillingContentPage>(TaskType::Carpentry);
    navigation.AddPage<SkillingContentPage>(TaskType::Crafting).UseCustomSetup<MultiDocumentTaskSetup>();
    navigation.AddPage<SkillingContentPage>(TaskType::Cooking).UseCustomSetup<MultiDocumentTaskSetup>();
    navigation.AddPage<SkillingContentPage>(TaskType::Brewing);
    navigation.AddPage<SkillingContentPage>(TaskType::Enchanting);
    navigation.AddPage<SkillingContentPage>(TaskType::Agility);
    navigation.AddPage<SkillingContentPage>(TaskType::Plundering);
}

ContentPageTasks *TaskPages::Find(TaskType type)
{
    for (ContentPage &page : NavigationManager::Instance().contentPages)
        if (auto *taskPage = qobject_cast<ContentPageTasks *>(&page); taskPage && taskPage->TaskType == type)
            return taskPage;
    return nullptr;
}

UITask *TaskPages::FindTile(TaskType type, int taskId)
{
    const auto *page = Find(type);
    return page ? page->FindTile(taskId) : nullptr;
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
