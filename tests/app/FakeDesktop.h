#pragma once

#include <QObject>
#include <QProcess>

#include <set>
#include <string>
#include <vector>

/// Starts a separate D-Bus message bus with fake versions of the desktop services that the game uses. Shared
/// by all tests of the program, because Qt connects to the session bus only once.
class FakeDesktop : public QObject
{
    Q_OBJECT

public:
    static FakeDesktop &Instance();

    std::vector<std::string> Shown; ///< title and body of each displayed notification
    /// Ids of the notifications that were closed; the first notification has the id 1.
    std::set<unsigned> Closed;
    int Inhibitions = 0; ///< number of active requests to keep the screen on

private:
    FakeDesktop();
    ~FakeDesktop() override;

    QProcess bus;
};

/// Fake notification service.
class FakeNotifications : public QObject
{
    Q_OBJECT
    Q_CLASSINFO("D-Bus Interface", "org.freedesktop.Notifications")

public:
    using QObject::QObject;

    Q_INVOKABLE uint Notify(const QString &program, uint replaces, const QString &icon, const QString &title,
                            const QString &body, const QStringList &actions, const QVariantMap &hints,
                            int timeout);
    Q_INVOKABLE void CloseNotification(uint number);
};

/// Fake screen saver service.
class FakeScreenSaver : public QObject
{
    Q_OBJECT
    Q_CLASSINFO("D-Bus Interface", "org.freedesktop.ScreenSaver")

public:
    using QObject::QObject;

    Q_INVOKABLE uint Inhibit(const QString &program, const QString &reason);
    Q_INVOKABLE void UnInhibit(uint number);
};
