#include "screens/skilling/ContentPageTasks.h"

#include "screens/skilling/UITaskBrewing.h"
#include "screens/skilling/UITaskEnchantment.h"
#include "screens/skilling/UITaskPlundering.h"
#include "screens/skilling/UITaskWeaponUpgrade.h"

ContentPageTasks::ContentPageTasks(ViewModel *parent, ::TaskType type)
    : ContentPage(parent, EnumFromName<Content>(EnumName(type)).value()), TaskType(type)
{
}

void ContentPageTasks::SetupTasks(const Tasks &tasks)
{
    if (customSetup)
        return customSetup->Setup();
    RemoveTiles();
    AddPanel(tasks);
}

void ContentPageTasks::SetupTasksWithMultipleDocuments(const OrderedMap<std::string, Tasks> &groups)
{
    RemoveTiles();
    std::vector<GenericPanelManager::Tab> tabs;
    for (const auto &[name, tasks] : groups) {
        const bool isComplete = AddPanel(tasks);
        tabs.push_back({name, &taskPanels[tabs.size()]});
        if (!isComplete)
            break;
    }
    Panels()->SetupRuntimeContent(tabs);
}

UITask *ContentPageTasks::FindTile(int taskId) const
{
    for (const auto &[position, tile] : StoredUITasks)
        if (tile->Task.TaskId == taskId)
            return tile;
    return nullptr;
}

UITask *ContentPageTasks::MakeTile(TaskPanel &panel, const JobTask &task)
{
    if (task.Skill == Skill::Plundering)
        return &panel.Add<UITaskPlundering>(TaskType, task);
    if (task.Skill == Skill::Enchanting)
        return &panel.Add<UITaskEnchantment>(TaskType, task);
    if (task.Skill == Skill::Exterminating)
        return nullptr;
    if (task.Skill == Skill::Brewing)
        return &panel.Add<UITaskBrewing>(TaskType, task);
    if (task.IdentifiableType == "crafting_weapon")
        return &panel.Add<UITaskWeaponUpgrade>(TaskType, task);
    if (task.EnemyHealth > 0)
        return nullptr;
    if (!task.Costs.empty())
        return &panel.Add<UITaskWithCosts>(TaskType, task);
    return &panel.Add<UITask>(TaskType, task);
}

void ContentPageTasks::RemoveTiles()
{
    StoredUITasks.Clear();
    nextPosition = 0;
    Panels()->ResetRuntimeContent();
    taskPanels.Clear();
}

/// Adds a panel with a tile for each task. If there is no tile class for a task, omits the remaining tasks
/// and returns false.
bool ContentPageTasks::AddPanel(const Tasks &tasks)
{
    auto &panel = taskPanels.Add();
    for (const auto *task : tasks) {
        const int position = nextPosition++;
        if (task->Disabled) {
            panel.LeaveCellEmpty();
        } else if (auto *tile = MakeTile(panel, *task)) {
            StoredUITasks.Add(position, tile);
        } else {
            Log::Error("The page for " + EnumName(TaskType) + " has no kind of tile for " + task->Name);
            return false;
        }
    }
    return true;
}
