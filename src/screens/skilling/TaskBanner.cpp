#include "screens/skilling/TaskBanner.h"

#include "base/EnumKey.h"
#include "screens/skilling/TaskPages.h"
#include "state/Occupation.h"
#include "state/player/PlayerData.h"
#include "state/skilling/Rest.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/text/Markup.h"

TaskBanner::TaskBanner(Screen *above) : Screen(above)
{
    WhileActive(back.OnClick, [] { GoToTask(); });
    KeepFresh([this] { Refresh(); }, Occupation::OnChanged, PlayerData::OnLoginDataInitialized,
              PlayerInventory::OnInventoryUpdated);
}

void TaskBanner::Refresh()
{
    const auto &running = TaskManager::Instance().ActiveTask;
    banner.SetVisible(!Rest::IsTakenOver());
    banner.SetValue(running.has_value());
    if (running)
        ShowTask(*running);
    else
        ShowRest();
    const auto *page = running ? TaskPages::Find(running->TaskType) : nullptr;
    for (auto &tab : NavigationManager::Instance().tabs)
        tab.atWork.SetVisible(page && tab.ContentType() == page->ContentType());
}

void TaskBanner::ShowTask(const RunningTask &running)
{
    const auto *page = TaskPages::Find(running.TaskType);
    task.SetIcon(page ? page->icon.Icon() : "");
    task.SetMarkup(Markup::Localized(running.Task->Name));
    note.SetMarkup(Markup::Localized(EnumKey(running.TaskType)));
    note.SetColor("");
}

void TaskBanner::ShowRest()
{
    const auto reason = Rest::Instance().Describe();
    task.SetIcon("night-sleep");
    task.SetMarkup(Markup::Localized("profile_current_activity_idle"));
    note.SetMarkup(reason.empty() ? Markup::Localized("choose_what_to_do") : Markup::Own(reason));
    note.SetColor(reason.empty() ? "" : "danger");
}

/// To the one that goes on or lacks something; else to the choice of all.
void TaskBanner::GoToTask()
{
    const auto &running = TaskManager::Instance().ActiveTask;
    const auto *task = running ? &*running : Rest::Instance().StoppedTask();
    const auto *tile = task ? TaskPages::FindTile(task->TaskType, task->Task->TaskId) : nullptr;
    auto &navigation = NavigationManager::Instance();
    if (!tile)
        return navigation.allActivities.click();
    auto &page = *TaskPages::Find(task->TaskType);
    navigation.SelectTab(page.ContentType());
    page.Panels()->SelectPanel(page.Panels()->GetPanelIndex(*tile->Above()));
}
