#pragma once

#include "engine/SingleRoutine.h"
#include "engine/notifications/NotificationBackend.h"
#include "state/SceneSingleton.h"

enum class NotificationType { OfflineProgress, RetentionReminder };

/// Schedules desktop notifications for the time when the player is away: one for the end of the task, and
/// reminders to play again. Must be constructed before `TaskManager`. At login, this class removes the old
/// notification before `TaskManager` schedules a new one.
class NotificationsManager : public SceneSingleton<NotificationsManager>
{
public:
    NotificationsManager();

    /// Schedules a notification. A new notification about offline progress replaces the previous one.
    /// `deliveryTime` is in local time.
    void ScheduleNotification(NotificationType type, const std::string &title, const std::string &message,
                              DateTime deliveryTime);
    /// Removes all visible notifications.
    static void DismissAllDisplayed();

    /// Saves whether notifications of this type are enabled. Disabling a type also removes its scheduled
    /// notifications, for all accounts on this device. Can be called without a signed-in player.
    static void SetEnabled(NotificationType type, bool enabled);

private:
    using Pending = NotificationBackend::Pending;

    void CreateChannels();
    Routine<> RescheduleWhileTaskRuns();
    Routine<> RemoveAfterCancelledTask();
    void RenameChannel();
    void ClearAndScheduleRetentionNotifications(Pending &pending) const;
    void ProcessOfflineProgressNotifications(Pending &pending) const;
    void Schedule(Pending &pending, NotificationType type, const std::string &title,
                  const std::string &message, DateTime deliveryTime) const;

    /// The account's notification channel, named after the player. Accounts on the same device have separate
    /// channels, so that one does not remove the notification of another.
    std::string accountChannel;
    SingleRoutine updateRoutine;
};
