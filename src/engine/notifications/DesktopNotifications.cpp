#include "engine/notifications/DesktopNotifications.h"

#include <QDBusConnection>
#include <QDBusPendingCall>

#include "engine/Clock.h"
#include "engine/RunOnWorkerThread.h"
#include "engine/notifications/Desktop.h"
#include "engine/notifications/NotificationFile.h"
#include "engine/notifications/Reminder.h"

DesktopNotifications::DesktopNotifications()
{
    routines.Start(FindNotificationService());
}

void DesktopNotifications::Change(const std::function<void(Pending &)> &change)
{
    bool hasPending = false;
    const bool wasReminderRunning = Reminder::IsRunning();
    NotificationFile::Change([&](NotificationFile &file) {
        // Removes overdue notifications if the reminder program was not running. They would otherwise appear
        // too late, possibly by days.
        if (!wasReminderRunning)
            std::erase_if(file.Pending,
                          [](const auto &notification) { return notification.Due <= DateTime::SystemNow(); });
        change(file.Pending);
        hasPending = !file.Pending.empty();
    });
    if (hasPending)
        Reminder::Start();
}

void DesktopNotifications::DismissAllDisplayed()
{
    std::vector<unsigned> shownIds;
    NotificationFile::Change([&](NotificationFile &file) {
        if (file.Desktop == sessionBusId)
            shownIds = std::exchange(file.Shown, {});
    });
    for (const auto id : shownIds)
        QDBusConnection::sessionBus().asyncCall(Desktop::CreateCall("CloseNotification", {id}));
}

/// Searches for the notification service until it is found, because it may start after the game. Runs on a
/// worker thread, because the first frame must not wait for the message bus.
Routine<> DesktopNotifications::FindNotificationService()
{
    while ((sessionBusId = co_await RunOnWorkerThread(&Desktop::FindSessionBus)).empty())
        co_await Clock::Seconds(60);
}
