#pragma once

#include <QFileSystemWatcher>
#include <QTimer>

#include "engine/FileLock.h"
#include "engine/notifications/NotificationFile.h"

/// The program that displays scheduled notifications when they are due: the game's executable with the
/// argument `-remind`. It has no window and ends when no notification is left. Only one instance runs at a
/// time.
class Reminder
{
public:
    static bool IsRunning();
    /// Starts the reminder process unless it is already running. The process continues after the game has
    /// ended.
    static void Start();
    /// The main function of the reminder process.
    static int Run(int argc, char **argv);

private:
    Reminder();

    void ShowDueNotifications();
    NotificationBackend::Pending TakeDueNotifications();
    void Show(const PendingNotification &notification);
    void End();

    static constexpr auto LockFile = "Notifications/reminder.lock";

    FileLock runningLock{LockFile};
    QFileSystemWatcher watcher;
    QTimer timer;
    bool hasEnded = false;
};
