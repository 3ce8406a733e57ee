#include "state/account/NotificationsManager.h"

#include <algorithm>

#include "base/Log.h"
#include "data/settings/SettingsDatabase.h"
#include "data/settings/SettingsManager.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "engine/ServerClock.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "ui/text/Markup.h"

namespace
{
constexpr std::string_view RetentionChannel = "retention_channel"; // no text key

/// Returns `nullptr` if this device cannot show notifications.
NotificationBackend *FindBackend()
{
    auto *backend = NotificationBackend::Installed();
    return backend && backend->HasPlatform() ? backend : nullptr;
}

/// Removes the game's own markup, which desktop notifications do not support.
std::string WithoutTags(const std::string &markup)
{
    return Markup::ToPlainText(QString::fromStdString(markup)).toStdString();
}

void LogScheduling(const std::string &title, const std::string &message, DateTime deliveryTime)
{
    Log::Info("Scheduling notification: " + WithoutTags(title) + " - " + WithoutTags(message) + " - " +
              deliveryTime.ToIso());
}

/// Converts server time to the system clock, because notifications can be shown while the game is not
/// running.
DateTime ToSystemClock(DateTime time)
{
    return time - ServerClock::Offset();
}

bool HasType(const PendingNotification &notice, NotificationType type)
{
    return (notice.Group == RetentionChannel) == (type == NotificationType::RetentionReminder);
}

bool IsEnabled(NotificationType type)
{
    return type == NotificationType::RetentionReminder
               ? SettingsManager::RetentionNotificationsEnabled()
               : SettingsManager::OfflineProgressNotificationsEnabled();
}
} // namespace

NotificationsManager::NotificationsManager()
{
    Subscribe(PlayerData::OnLoginDataInitialized, [this] { CreateChannels(); });
    Subscribe(PlayerData::OnUsernameChanged, [this] { RenameChannel(); });
    Subscribe(TaskManager::OnStartTask, [this] { updateRoutine.Start(RescheduleWhileTaskRuns()); });
    Subscribe(TaskManager::OnCancelTask,
              [this](const JobTask &task) { updateRoutine.Start(UpdateAfterTask(!task.CanAfford(1))); });
}

void NotificationsManager::ScheduleNotification(NotificationType type, const std::string &title,
                                                const std::string &message, DateTime deliveryTime)
{
    auto *backend = FindBackend();
    if (!backend) {
        LogScheduling(title, message, deliveryTime);
        return Log::Info("Notifications platform is null.");
    }
    backend->Change([&](Pending &pending) {
        if (type == NotificationType::OfflineProgress)
            ProcessOfflineProgressNotifications(pending);
        Schedule(pending, type, title, message, deliveryTime);
    });
}

void NotificationsManager::DismissAllDisplayed()
{
    if (auto *backend = FindBackend())
        backend->DismissAllDisplayed();
}

void NotificationsManager::SetEnabled(NotificationType type, bool enabled)
{
    type == NotificationType::RetentionReminder
        ? SettingsManager::SetRetentionNotificationsEnabled(enabled)
        : SettingsManager::SetOfflineProgressNotificationsEnabled(enabled);
    if (auto *backend = FindBackend(); backend && !enabled)
        backend->Change([type](Pending &pending) {
            std::erase_if(pending, [type](const auto &notice) { return HasType(notice, type); });
        });
}

/// Removes the notification about offline progress, because the player is now online.
void NotificationsManager::CreateChannels()
{
    Log::Info("Creating channels");
    offlineProgressChannel = PlayerData::Instance().Username;
    if (auto *backend = FindBackend())
        backend->Change([&](Pending &pending) {
            if (!std::exchange(backend->IsInitialized, true))
                ClearAndScheduleRetentionNotifications(pending);
            ProcessOfflineProgressNotifications(pending);
        });
}

/// Reschedules the notification every ten minutes while a task is running, because the offline time only
/// begins when the player leaves. The end of the game cannot be detected reliably, so the scheduled time is
/// at most ten minutes old.
Routine<> NotificationsManager::RescheduleWhileTaskRuns()
{
    constexpr double tenMinutes = 600;
    while (true) {
        co_await Clock::Seconds(tenMinutes);
        TaskManager::ScheduleTaskNotification(*TaskManager::Instance().ActiveTask);
    }
}

/// Updates the notification when a task has ended. If the materials ran out, it is shown now; otherwise it is
/// removed.
Routine<> NotificationsManager::UpdateAfterTask(bool ranOut)
{
    // Another task may start in the same frame and schedule its own notification.
    co_await Clock::EndOfFrame();
    auto *backend = FindBackend();
    if (!backend)
        co_return;
    backend->Change([&](Pending &pending) {
        if (!ranOut)
            return ProcessOfflineProgressNotifications(pending);
        for (auto &notice : pending)
            if (notice.Group == offlineProgressChannel)
                notice.Due = ToSystemClock(GameTime::Now());
    });
}

void NotificationsManager::RenameChannel()
{
    const auto &name = PlayerData::Instance().Username;
    if (auto *backend = FindBackend())
        backend->Change([&](Pending &pending) {
            for (auto &notice : pending)
                if (notice.Group == offlineProgressChannel)
                    notice.Group = name;
        });
    offlineProgressChannel = name;
}

void NotificationsManager::ClearAndScheduleRetentionNotifications(Pending &pending) const
{
    std::erase_if(pending, [](const auto &notice) { return notice.Group == RetentionChannel; });
    for (const int days : SettingsDatabase::ClientSettings().LocalNotificationRetentionReminderDays)
        Schedule(pending, NotificationType::RetentionReminder,
                 Markup::Localized("local_notification_retention_title"),
                 Markup::Localized("local_notification_retention_message"),
                 (GameTime::Now() + std::chrono::days(days)).ToLocal());
}

void NotificationsManager::ProcessOfflineProgressNotifications(Pending &pending) const
{
    for (auto old = std::erase_if(pending,
                                  [&](const auto &notice) { return notice.Group == offlineProgressChannel; });
         old > 0; --old)
        Log::Info("Deleted existing offline progress notification.");
}

void NotificationsManager::Schedule(Pending &pending, NotificationType type, const std::string &title,
                                    const std::string &message, DateTime deliveryTime) const
{
    LogScheduling(title, message, deliveryTime);
    if (!IsEnabled(type))
        return Log::Info("Offline progress notifiations disabled - not scheduling notification.");
    const bool isReminder = type == NotificationType::RetentionReminder;
    pending.push_back({isReminder ? std::string(RetentionChannel) : offlineProgressChannel,
                       WithoutTags(title), WithoutTags(message), ToSystemClock(deliveryTime.ToUtc())});
}
