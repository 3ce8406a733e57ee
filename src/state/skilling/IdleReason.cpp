#include "state/skilling/IdleReason.h"

#include "engine/LocalizationManager.h"
#include "engine/Preferences.h"
#include "messages/AccountMessages.h"
#include "session/NetworkClient.h"
#include "state/ActivityManager.h"
#include "state/combat/BossKeyManager.h"
#include "state/player/PlayerData.h"
#include "ui/text/Markup.h"

namespace
{
/// The key of the preference that stores the player's current fight, clan event or raid. The server ends
/// these when the player disconnects, and does not report them at the next login. So the client stores them
/// on the device.
std::string SavedActivityKey()
{
    return "leftBehind " + NetworkClient::OurUsername;
}
} // namespace

IdleReason::IdleReason() : interruptedActivity(Preferences::GetString(SavedActivityKey()))
{
    SaveCurrentActivity();
    Subscribe(PlayerData::OnLoginDataInitialized, [this] { StoreTaskFromLogin(); });
    Subscribe(PlayerData::OnLoginDataReloaded, [this] {
        interruptedActivity.clear();
        StoreTaskFromLogin();
    });
    Subscribe(TaskManager::OnStartTask, [this] { lastTask = TaskManager::Instance().ActiveTask; });
    Subscribe(TaskManager::OnCancelTask, [this](const JobTask &task) {
        if (DescribeMissing(task).empty())
            lastTask.reset();
    });
    Subscribe(ActivityManager::OnChanged, [this] {
        if (IsInNonTaskActivity())
            lastTask.reset();
        SaveCurrentActivity();
    });
}

const RunningTask *IdleReason::StoppedTask() const
{
    return lastTask && !TaskManager::Instance().ActiveTask ? &*lastTask : nullptr;
}

std::string IdleReason::DescribeStoppedTask() const
{
    const auto *stopped = StoppedTask();
    return stopped ? DescribeMissing(*stopped->Task) : "";
}

std::string IdleReason::DescribeOfflineEnd() const
{
    if (const auto missing = DescribeStoppedTask(); !missing.empty())
        return Markup::Localized("task_has_stopped",
                                 {Markup::Localized(lastTask->Task->Name), Markup::TrustedText(missing)});
    if (!interruptedActivity.empty() && !IsInNonTaskActivity())
        return DescribeInterruptedActivity(interruptedActivity);
    return {};
}

std::string IdleReason::DescribeInterruptedActivity(const std::string &name)
{
    const auto *boss = BossKeyManager::FindUnlockedBoss();
    const bool isOpen = boss && boss->Name == name;
    return Markup::Localized("profile_current_activity",
                             {Markup::Localized(name),
                              Markup::Localized(isOpen ? "boss_door_is_open" : "ended_while_you_were_away")});
}

std::string IdleReason::DescribeMissing(const JobTask &task)
{
    if (const auto *missing = task.FindMissingMaterial(1))
        return Markup::Localized("out_of", {LocalizationManager::GetLocalizedWord(missing->Name)});
    const auto *product = task.GetProduct();
    if (product && !PlayerData::Instance().Inventory.CanAddItem(*product, task.GetYield()))
        return Markup::Localized("no_room_left");
    return {};
}

bool IdleReason::IsInNonTaskActivity()
{
    const auto current = ActivityManager::Current();
    return current && *current != Activity::Task && *current < Activity::MonsterLobby;
}

void IdleReason::SaveCurrentActivity()
{
    const auto name = IsInNonTaskActivity() ? ActivityManager::CurrentNameKey() : "";
    if (name != Preferences::GetString(SavedActivityKey()))
        Preferences::SetString(SavedActivityKey(), name);
}

/// Stores the task from the login data. It may have ended while the player was offline.
void IdleReason::StoreTaskFromLogin()
{
    const auto &offlineProgress = NetworkClient::SessionLoginData->SkillingOfflineProgress;
    lastTask.reset();
    if (!offlineProgress)
        return;
    if (const auto *task = TaskManager::Instance().FindTask(offlineProgress->TaskTypeToContinue,
                                                            offlineProgress->TaskIdToContinue))
        lastTask = RunningTask{.TaskType = offlineProgress->TaskTypeToContinue, .Task = task};
}
