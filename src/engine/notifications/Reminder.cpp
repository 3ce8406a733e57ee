#include "engine/notifications/Reminder.h"

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusReply>
#include <QProcess>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include "base/Log.h"
#include "engine/GameTime.h"
#include "engine/notifications/Desktop.h"

namespace
{
constexpr auto Argument = "-remind"; // also used in main()

/// Closes all inherited files and redirects the standard streams to /dev/null. Otherwise this program would
/// keep the terminal open and hold locks that show whether the game is running. Standard error is kept if it
/// is a log file.
void CloseInheritedFiles()
{
    constexpr int firstInherited = 3;
    close_range(firstInherited, ~0U, 0);
    const int nullDevice = open("/dev/null", O_RDWR);
    struct stat log {
    };
    const bool isLogFile = fstat(STDERR_FILENO, &log) == 0 && S_ISREG(log.st_mode);
    for (const int stream : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO})
        if (stream != STDERR_FILENO || !isLogFile)
            dup2(nullDevice, stream);
    close(nullDevice);
}

std::chrono::milliseconds TimeUntilNextCheck(const NotificationBackend::Pending &pending)
{
    // Wakes up at least once per minute, because timers do not advance while the computer is asleep.
    std::chrono::milliseconds wait = std::chrono::minutes(1);
    for (const auto &notification : pending)
        wait =
            std::min(wait, std::chrono::ceil<std::chrono::milliseconds>(notification.Due - GameTime::Now()));
    return std::max(wait, std::chrono::milliseconds::zero());
}
} // namespace

bool Reminder::IsRunning()
{
    return FileLock(LockFile).IsTaken();
}

void Reminder::Start()
{
    if (!IsRunning())
        QProcess::startDetached(QCoreApplication::applicationDirPath() + "/skarvelin", {Argument});
}

int Reminder::Run(int argc, char **argv)
{
    CloseInheritedFiles();
    const QCoreApplication app(argc, argv);
    Reminder reminder;
    if (!reminder.runningLock.TryToTake())
        return EXIT_SUCCESS;
    reminder.ShowDueNotifications();
    return reminder.hasEnded ? EXIT_SUCCESS : QCoreApplication::exec();
}

Reminder::Reminder()
{
    watcher.addPath(QString::fromStdString(NotificationFile::Folder()));
    timer.setSingleShot(true);
    QObject::connect(&watcher, &QFileSystemWatcher::directoryChanged, &timer,
                     [this] { ShowDueNotifications(); });
    QObject::connect(&timer, &QTimer::timeout, [this] { ShowDueNotifications(); });
}

void Reminder::ShowDueNotifications()
{
    if (!QDBusConnection::sessionBus().isConnected())
        return End(); // the user has logged out
    while (!hasEnded) {
        const auto due = TakeDueNotifications();
        if (due.empty())
            break;
        for (const auto &notification : due)
            Show(notification);
    }
}

/// Removes the due notifications from the file and returns them. They are removed before they are displayed,
/// so that no error can show them repeatedly.
NotificationBackend::Pending Reminder::TakeDueNotifications()
{
    NotificationBackend::Pending due;
    const bool isWritten = NotificationFile::Change([&](NotificationFile &file) {
        const auto now = GameTime::Now();
        std::ranges::copy_if(file.Pending, std::back_inserter(due),
                             [now](const auto &notification) { return notification.Due <= now; });
        std::erase_if(file.Pending, [now](const auto &notification) { return notification.Due <= now; });
        // Ends this process while the file is still locked. A game that is waiting to add a notification then
        // sees that no reminder is running, and starts a new one.
        if (due.empty() && file.Pending.empty())
            End();
        else
            timer.start(TimeUntilNextCheck(file.Pending));
    });
    if (!isWritten)
        End();
    // Sorts the notifications by time, because several may be due after the computer was asleep.
    std::ranges::stable_sort(due, {}, &PendingNotification::Due);
    return due;
}

void Reminder::Show(const PendingNotification &notification)
{
    // The arguments for the notification service: program, id of a notification to replace (none), icon,
    // title, body, actions, hints and display time (default). The body is escaped, because the desktop may
    // interpret HTML tags.
    const QVariantList arguments{"Skarvelin",
                                 0U,
                                 "",
                                 QString::fromStdString(notification.Title),
                                 QString::fromStdString(notification.Body).toHtmlEscaped(),
                                 QStringList(),
                                 QVariantMap(),
                                 -1};
    const QDBusReply<unsigned> id =
        QDBusConnection::sessionBus().call(Desktop::CreateCall("Notify", arguments));
    if (!id.isValid())
        return Log::Error("The desktop did not show a notification: " + id.error().message().toStdString());
    const auto sessionBusId = Desktop::FindSessionBus();
    NotificationFile::Change([&](NotificationFile &file) {
        if (std::exchange(file.Desktop, sessionBusId) != sessionBusId)
            file.Shown.clear();
        file.Shown.push_back(id);
    });
}

void Reminder::End()
{
    hasEnded = true;
    timer.stop();
    runningLock.Release();
    QCoreApplication::quit();
}
