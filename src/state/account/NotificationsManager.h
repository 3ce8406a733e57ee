#pragma once

#include "engine/RoutineSlot.h"
#include "engine/notifications/NotificationBackend.h"
#include "state/SceneSingleton.h"

enum class NotificationType { OfflineProgress, RetentionReminder };

/// Schedules what the desktop tells the player when he is away: that his task has come to its end, and that
/// the game is still there. It is made before the `TaskManager`: at a login the old notice goes before the
/// resumed task schedules a new one.
class NotificationsManager : public SceneSingleton<NotificationsManager>
{
public:
    NotificationsManager();

    /// One about offline progress takes the place of the last one. The time is local.
    void ScheduleNotification(NotificationType type, const std::string &title, const std::string &message,
                              DateTime deliveryTime);
    /// For a task that is cancelled.
    static void DismissAllDisplayed();

    /// Remembers the player's choice. Switched off, the pending notices of that kind go too, those of other
    /// accounts included. Nobody needs to be signed in.
    static void SetEnabled(NotificationType type, bool enabled);

private:
    using Pending = NotificationBackend::Pending;

    void CreateChannels();
    Routine<> PutOffWhileHeWorks();
    Routine<> EndWithTask(bool ranOut);
    void MoveToNewChannel();
    void ClearAndScheduleRetentionNotifications(Pending &pending) const;
    void ProcessOfflineProgressNotifications(Pending &pending) const;
    void Schedule(Pending &pending, NotificationType type, const std::string &title,
                  const std::string &message, DateTime deliveryTime) const;

    /// Named after the player, so that one account does not cancel another's notice.
    std::string offlineProgressChannel;
    RoutineSlot upkeep;
};
