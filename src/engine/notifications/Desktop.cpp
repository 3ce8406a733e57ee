#include "engine/notifications/Desktop.h"

#include <QDBusConnection>
#include <QDBusReply>

namespace
{
const QString Service = "org.freedesktop.Notifications";

template<class Result>
Result CallBus(const QString &method, const QVariantList &arguments = {})
{
    const QString bus = "org.freedesktop.DBus";
    auto call = QDBusMessage::createMethodCall(bus, "/org/freedesktop/DBus", bus, method);
    call.setArguments(arguments);
    return QDBusReply<Result>(QDBusConnection::sessionBus().call(call));
}
} // namespace

QDBusMessage Desktop::CreateCall(const QString &method, const QVariantList &arguments)
{
    auto call = QDBusMessage::createMethodCall(Service, "/org/freedesktop/Notifications", Service, method);
    call.setArguments(arguments);
    return call;
}

std::string Desktop::FindSessionBus()
{
    // Also checks the services that can be started, because many desktops start the notification service only
    // when it is first used.
    const bool isAvailable = CallBus<bool>("NameHasOwner", {Service}) ||
                             CallBus<QStringList>("ListActivatableNames").contains(Service);
    return isAvailable ? CallBus<QString>("GetId").toStdString() : "";
}
