#pragma once

#include <QObject>
#include <QProcess>

#include <set>
#include <string>
#include <vector>

/// A message bus of its own with stand-ins for the parts of a desktop that the game calls. All tests of the
/// program share it, since a program finds its bus only once.
class FakeDesktop : public QObject
{
    Q_OBJECT

public:
    static FakeDesktop &Instance();

    std::vector<std::string> Shown; ///< title and body of each notice
    std::set<unsigned> Closed;      ///< the numbers of those that were taken away; the first has 1
    int Inhibitions = 0;            ///< requests to keep the screen awake that still hold

private:
    FakeDesktop();
    ~FakeDesktop() override;

    QProcess bus;
};

/// `org.freedesktop.Notifications`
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

/// `org.freedesktop.ScreenSaver`
class FakeScreenSaver : public QObject
{
    Q_OBJECT
    Q_CLASSINFO("D-Bus Interface", "org.freedesktop.ScreenSaver")

public:
    using QObject::QObject;

    Q_INVOKABLE uint Inhibit(const QString &program, const QString &reason);
    Q_INVOKABLE void UnInhibit(uint number);
};
