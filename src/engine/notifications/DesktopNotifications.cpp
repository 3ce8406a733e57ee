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
    routines.Start(FindDesktop());
}

void DesktopNotifications::Change(const std::function<void(Pending &)> &change)
{
    bool someAreLeft = false;
    const bool wasWatched = Reminder::IsRunning();
    NotificationFile::Change([&](NotificationFile &file) {
        // Removes overdue notifications if the reminder program was not running. They would otherwise appear
        // too late, possibly by days.
        if (!wasWatched)
            std::erase_if(file.Pending,
                          [](const auto &notice) { return notice.Due <= DateTime::SystemNow(); });
        change(file.Pending);
        someAreLeft = !file.Pending.empty();
    });
    if (someAreLeft)
        Reminder::Start();
}

void DesktopNotifications::DismissAllDisplayed()
{
    std::vector<unsigned> shown;
    NotificationFile::Change([&](NotificationFile &file) {
        if (file.Desktop == desktop)
            shown = std::exchange(file.Shown, {});
    });
    for (const auto number : shown)
        QDBusConnection::sessionBus().asyncCall(Desktop::Call("CloseNotification", {number}));
}

/// Searches for the notification service, which may start after the game, until it is found. Runs on a worker
/// thread, because the message bus may respond slowly and the first frame must not wait for it.
Routine<> DesktopNotifications::FindDesktop()
{
    while ((desktop = co_await RunOnWorkerThread(&Desktop::Find)).empty())
        co_await Clock::Seconds(60);
}
