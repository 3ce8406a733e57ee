/*
 * Runs a private message bus, makes it the session bus of this process and registers the fake
 * services on it. Their methods only record calls in the one FakeDesktop, where the tests read
 * them. Instance() must be called before Qt first opens the session bus, because the address is
 * read at that moment.
 */
#include "tests/app/FakeDesktop.h"

#include <QCoreApplication>
#include <QDBusConnection>

#include <stdexcept>

FakeDesktop &FakeDesktop::Instance()
{
    static FakeDesktop *desktop = nullptr;
    if (!desktop) {
        desktop = new FakeDesktop;
        qAddPostRoutine([] { delete desktop; }); // runs while QCoreApplication still exists
    }
    return *desktop;
}

FakeDesktop::FakeDesktop()
{
    bus.start("dbus-daemon", {"--session", "--nofork", "--print-address"});
    // The daemon prints its address once it can be used, so this also waits for the start.
    if (!bus.waitForReadyRead())
        throw std::runtime_error("There is no message bus (package dbus-daemon)");
    const auto address = bus.readLine().trimmed();
    // Child processes inherit the variable, so the reminder program reaches the same bus.
    qputenv("DBUS_SESSION_BUS_ADDRESS", address);

    auto desktop = QDBusConnection::connectToBus(address, "desktop");
    const auto serve = [&](const QString &name, const QString &path, QObject *service) {
        // Registers the object before the name, so that whoever sees the name can already call the
        // object.
        if (!desktop.registerObject(path, service, QDBusConnection::ExportAllInvokables) ||
            !desktop.registerService(name))
            throw std::runtime_error("The stand-in for " + name.toStdString() + " cannot be registered");
    };
    serve("org.freedesktop.Notifications", "/org/freedesktop/Notifications", new FakeNotifications(this));
    serve("org.freedesktop.ScreenSaver", "/org/freedesktop/ScreenSaver", new FakeScreenSaver(this));
}

FakeDesktop::~FakeDesktop()
{
    bus.kill();
    // The process must have ended before the QProcess member is destroyed.
    bus.waitForFinished();
}

uint FakeNotifications::Notify(const QString &, uint, const QString &, const QString &title,
                               const QString &body, const QStringList &, const QVariantMap &, int)
{
    auto &shown = FakeDesktop::Instance().Shown;
    shown.push_back((title + ": " + body).toStdString());
    // The size after adding: the first notification gets 1, the second 2.
    return uint(shown.size());
}

void FakeNotifications::CloseNotification(uint number)
{
    FakeDesktop::Instance().Closed.insert(number);
}

uint FakeScreenSaver::Inhibit(const QString &, const QString &)
{
    return uint(++FakeDesktop::Instance().Inhibitions);
}

void FakeScreenSaver::UnInhibit(uint number)
{
    // Inhibit never gives out 0 while the count is not negative, so 0 means that there is no
    // request to end.
    if (number > 0)
        --FakeDesktop::Instance().Inhibitions;
}
