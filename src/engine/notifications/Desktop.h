#pragma once

#include <QDBusMessage>

#include <string>

/// The part of the desktop that shows notices, on the user's message bus.
namespace Desktop
{
/// A call of its service.
QDBusMessage Call(const QString &method, const QVariantList &arguments);
/// Which bus this is; empty when it has no such service. Waits for the answers.
std::string Find();
} // namespace Desktop
