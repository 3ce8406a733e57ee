#include "engine/ScreenSleep.h"

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusPendingReply>

#include <optional>

namespace
{
QDBusPendingCall CallScreenSaver(const QString &method, const QVariantList &arguments)
{
    const QString service = "org.freedesktop.ScreenSaver";
    auto call = QDBusMessage::createMethodCall(service, "/org/freedesktop/ScreenSaver", service, method);
    call.setArguments(arguments);
    return QDBusConnection::sessionBus().asyncCall(call);
}

/// Withdraws a request to the screen saver. First waits for the screen saver's response, because it contains
/// the request's id.
void WithdrawRequest(const QDBusPendingCall &request)
{
    auto *watcher = new QDBusPendingCallWatcher(request, QCoreApplication::instance());
    QObject::connect(watcher, &QDBusPendingCallWatcher::finished, [watcher] {
        if (const QDBusPendingReply<uint> requestId = *watcher; requestId.isValid())
            CallScreenSaver("UnInhibit", {requestId.value()});
        watcher->deleteLater();
    });
}
} // namespace

void ScreenSleep::Prevent(bool prevent)
{
    static std::optional<QDBusPendingCall> request;
    if (prevent && !request)
        request = CallScreenSaver("Inhibit", {"Skarvelin", "The game is running"});
    else if (!prevent && request)
        WithdrawRequest(*std::exchange(request, std::nullopt));
}
