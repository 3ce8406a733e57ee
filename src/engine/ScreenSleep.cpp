#include "engine/ScreenSleep.h"

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusPendingReply>

#include <optional>

namespace
{
QDBusPendingCall AskScreenSaver(const QString &method, const QVariantList &arguments)
{
    const QString service = "org.freedesktop.ScreenSaver";
    auto call = QDBusMessage::createMethodCall(service, "/org/freedesktop/ScreenSaver", service, method);
    call.setArguments(arguments);
    return QDBusConnection::sessionBus().asyncCall(call);
}

/// Needs the number with which the screen saver answers the request, which may be yet to come.
void Withdraw(const QDBusPendingCall &request)
{
    auto *watcher = new QDBusPendingCallWatcher(request, QCoreApplication::instance());
    QObject::connect(watcher, &QDBusPendingCallWatcher::finished, [watcher] {
        if (const QDBusPendingReply<uint> number = *watcher; number.isValid())
            AskScreenSaver("UnInhibit", {number.value()});
        watcher->deleteLater();
    });
}
} // namespace

void ScreenSleep::Prevent(bool prevent)
{
    static std::optional<QDBusPendingCall> request;
    if (prevent && !request)
        request = AskScreenSaver("Inhibit", {"Skarvelin", "The game is running"});
    else if (!prevent && request)
        Withdraw(*std::exchange(request, std::nullopt));
}
