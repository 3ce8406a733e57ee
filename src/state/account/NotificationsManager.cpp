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

/// Returns `nullptr` if this device cannot show desktop notifications.
NotificationBackend *FindBackend()
{
    auto *backend = NotificationBackend::Installed();
    return backend && backend->HasNotificationService() ? backend : nullptr;
}

/// Removes the markup tags, because desktop notifications show plain text.
std::string WithoutTags(const std::string &markup)
{
    return Markup::ToPlainText(QString::fromStdString(markup)).toStdString();
}

void LogScheduling(const std::string &title, const std::string &message, DateTime deliveryTime)
{
    Log::Info("Scheduling notification: " + WithoutTags(title) + " - " + WithoutTags(message) + " - " +
              deliveryTime.ToIso());
}

/// Converts server time to the device's system clock, which triggers the notifications.
DateTime ToSystemClock(DateTime time)
{
    return time - ServerClock::Offset();
}

bool HasType(const PendingNotification &notification, NotificationType type)
{
    return (notification.Group == RetentionChannel) == (type == NotificationType::RetentionReminder);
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
    Subscribe(TaskManager::OnCancelTask, [this](const JobTask &task) {
        updateRoutine.Stop();
        if (task.CanAfford(1)) // Otherwise the materials ran out, which the notification reports.
            updateRoutine.Start(RemoveAfterCancelledTask());
    });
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
            std::erase_if(pending, [type](const auto &notification) { return HasType(notification, type); });
        });
}

/// Sets up the account's notification channel at login. Removes the notification about offline progress,
/// because the player is online again.
void NotificationsManager::CreateChannels()
{
    Log::Info("Creating channels");
    accountChannel = PlayerData::Instance().Username;
    if (auto *backend = FindBackend())
        backend->Change([&](Pending &pending) {
            if (!std::exchange(backend->HasPlayerSignedIn, true))
                ClearAndScheduleRetentionNotifications(pending);
            ProcessOfflineProgressNotifications(pending);
        });
}

/// Reschedules the notification about the end of offline progress every ten minutes. Offline progress is
/// limited to some hours after signing out, so its end moves while the player is online.
Routine<> NotificationsManager::RescheduleWhileTaskRuns()
{
    constexpr double tenMinutes = 600;
    while (true) {
        co_await Clock::Seconds(tenMinutes);
        TaskManager::ScheduleTaskNotification(*TaskManager::Instance().ActiveTask);
    }
}

/// Removes the notification about offline progress when the player has ended the task.
Routine<> NotificationsManager::RemoveAfterCancelledTask()
{
    // Waits for the end of the frame, because another task may start in this frame and schedule its own
    // notification.
    co_await Clock::EndOfFrame();
    if (auto *backend = FindBackend())
        backend->Change([this](Pending &pending) { ProcessOfflineProgressNotifications(pending); });
}

void NotificationsManager::RenameChannel()
{
    const auto &name = PlayerData::Instance().Username;
    if (auto *backend = FindBackend())
        backend->Change([&](Pending &pending) {
            for (auto &notification : pending)
                if (notification.Group == accountChannel)
                    notification.Group = name;
        });
    accountChannel = name;
}

void NotificationsManager::ClearAndScheduleRetentionNotifications(Pending &pending) const
{
    std::erase_if(pending, [](const auto &notification) { return notification.Group == RetentionChannel; });
    for (const int days : SettingsDatabase::ClientSettings().LocalNotificationRetentionReminderDays)
        Schedule(pending, NotificationType::RetentionReminder,
                 Markup::Localized("local_notification_retention_title"),
                 Markup::Localized("local_notification_retention_message"),
                 (GameTime::Now() + std::chrono::days(days)).ToLocal());
}

void NotificationsManager::ProcessOfflineProgressNotifications(Pending &pending) const
{
    for (auto replacedCount = std::erase_if(
             pending, [&](const auto &notification) { return notification.Group == accountChannel; });
         replacedCount > 0; --replacedCount)
        Log::Info("Deleted existing offline progress notification.");
}

void NotificationsManager::Schedule(Pending &pending, NotificationType type, const std::string &title,
                                    const std::string &message, DateTime deliveryTime) const
{
    LogScheduling(title, message, deliveryTime);
    if (!IsEnabled(type))
        return Log::Info("Offline progress notifiations disabled - not scheduling notification.");
    const bool isReminder = type == NotificationType::RetentionReminder;
    pending.push_back({isReminder ? std::string(RetentionChannel) : accountChannel, WithoutTags(title),
                       WithoutTags(message), ToSystemClock(deliveryTime.ToUtc())});
}
