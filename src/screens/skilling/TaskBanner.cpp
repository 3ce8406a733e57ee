#include "screens/skilling/TaskBanner.h"

#include "base/EnumKey.h"
#include "screens/clan/GuildPage.h"
#include "screens/skilling/TaskPages.h"
#include "state/ActivityManager.h"
#include "state/player/PlayerData.h"
#include "state/skilling/IdleReason.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/text/Markup.h"

namespace
{
/// Opens the page of the running task, or of the task that has stopped for lack of materials. If there is
/// neither, opens the list of all activities.
void GoToTask()
{
    const auto &running = TaskManager::Instance().ActiveTask;
    const auto *task = running ? &*running : IdleReason::Instance().StoppedTask();
    const auto *tile = task ? TaskPages::FindTile(task->TaskType, task->Task->TaskId) : nullptr;
    auto &navigation = NavigationManager::Instance();
    if (!tile)
        return navigation.allActivities.click();
    auto &page = *TaskPages::Find(task->TaskType);
    navigation.SelectTab(page.ContentType());
    page.Panels()->SelectPanel(page.Panels()->GetTabIndex(*tile->ParentViewModel()));
}

void GoToParty(Activity party)
{
    auto &navigation = NavigationManager::Instance();
    if (party == Activity::GroupLobby || party == Activity::RaidLobby)
        return void(navigation.SelectTab(party == Activity::RaidLobby ? Content::Raids : Content::Combat));
    navigation.SelectTab(Content::Guild);
    if (auto *clan = dynamic_cast<GuildPage *>(navigation.ActivePage()))
        clan->EnterClanPage(clan->Panels()->GetTabIndex(
            party == Activity::EventParty ? static_cast<ViewModel &>(clan->events) : clan->bosses));
}
} // namespace

TaskBanner::TaskBanner(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(openPage.OnClick, [] {
        ActivityManager::IsWaitingForOthers() ? GoToParty(*ActivityManager::Current()) : GoToTask();
    });
    KeepFresh([this] { Refresh(); }, ActivityManager::OnChanged, PlayerData::OnLoginDataInitialized,
              PlayerInventory::OnInventoryUpdated);
}

void TaskBanner::Refresh()
{
    const auto &running = TaskManager::Instance().ActiveTask;
    const auto *page = running ? TaskPages::Find(running->TaskType) : nullptr;
    const bool isWaiting = ActivityManager::IsWaitingForOthers();
    const auto idleReason = isWaiting ? "" : IdleReason::Instance().DescribeStoppedTask();
    banner.SetVisible(!IdleReason::IsInNonTaskActivity());
    banner.SetValue(running.has_value());
    note.SetColor(idleReason.empty() ? "" : "danger");
    if (running)
        Show(page ? page->icon.Icon() : "", running->Task->Name,
             Markup::Localized(EnumKey(running->TaskType)));
    else if (isWaiting)
        Show("three-friends", ActivityManager::CurrentNameKey(), Markup::Localized("waits_for_the_others"));
    else
        Show("night-sleep", "profile_current_activity_idle",
             idleReason.empty() ? Markup::Localized("choose_what_to_do") : idleReason);
    for (auto &tab : NavigationManager::Instance().tabs)
        tab.running.SetVisible(page && tab.ContentType() == page->ContentType());
}

void TaskBanner::Show(std::string_view icon, std::string_view titleKey, std::string_view noteMarkup)
{
    task.SetIcon(icon);
    task.SetMarkup(Markup::Localized(titleKey));
    note.SetMarkup(noteMarkup);
}
