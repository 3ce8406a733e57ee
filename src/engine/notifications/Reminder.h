#pragma once

#include <QFileSystemWatcher>
#include <QTimer>

#include "engine/FileLock.h"
#include "engine/notifications/NotificationFile.h"

/// The game's own program without a window, `skarvelin -remind`: shows each notice at its time and ends when
/// none is left. Only one runs at a time.
class Reminder
{
public:
    static bool IsRunning();
    /// Unless one runs already. It outlives the game.
    static void Start();
    /// The whole program.
    static int Run(int argc, char **argv);

private:
    Reminder();

    void Look();
    NotificationBackend::Pending TakeWhatIsDue();
    void Show(const PendingNotification &notice);
    void End();

    static constexpr auto Lock = "Notifications/reminder.lock";

    FileLock running{Lock};
    QFileSystemWatcher watcher;
    QTimer timer;
    bool isOver = false;
};
