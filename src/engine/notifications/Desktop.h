#pragma once

#include <QDBusMessage>

#include <string>

/// Access to the desktop's notification service via the D-Bus session bus.
namespace Desktop
{
/// Creates a method call to the notification service.
QDBusMessage CreateCall(const QString &method, const QVariantList &arguments);
/// Returns the id of the session bus, or an empty text if there is no notification service. Blocks until the
/// bus has responded.
std::string FindSessionBus();
} // namespace Desktop
