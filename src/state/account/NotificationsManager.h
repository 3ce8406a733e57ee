#pragma once

#include "engine/RoutineSlot.h"
#include "engine/notifications/NotificationBackend.h"
#include "state/SceneSingleton.h"

enum class NotificationType { OfflineProgress, RetentionReminder };

/// Schedules desktop notifications for when the player is away: when the task ends, and reminders to play
/// again. Must be constructed before `TaskManager`, so that the old notification is removed at login before
/// the resumed task schedules a new one.
class NotificationsManager : public SceneSingleton<NotificationsManager>
{
public:
    NotificationsManager();

    /// A notification about offline progress replaces the previous one. `deliveryTime` is in local time.
    void ScheduleNotification(NotificationType type, const std::string &title, const std::string &message,
                              DateTime deliveryTime);
    /// Removes all visible notifications. Called when the task is cancelled.
    static void DismissAllDisplayed();

    /// Saves whether notifications of this type are enabled. Disabling them also removes the scheduled ones,
    /// for all accounts on this device. Works without a signed-in player.
    static void SetEnabled(NotificationType type, bool enabled);

private:
    using Pending = NotificationBackend::Pending;

    void CreateChannels();
    Routine<> RescheduleWhileTaskRuns();
    Routine<> UpdateAfterTask(bool ranOut);
    void RenameChannel();
    void ClearAndScheduleRetentionNotifications(Pending &pending) const;
    void ProcessOfflineProgressNotifications(Pending &pending) const;
    void Schedule(Pending &pending, NotificationType type, const std::string &title,
                  const std::string &message, DateTime deliveryTime) const;

    /// Contains the username, so that one account does not cancel another account's notification.
    std::string offlineProgressChannel;
    RoutineSlot updateRoutine;
};
