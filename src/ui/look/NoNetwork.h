#pragma once

class QQmlEngine;

/// Blocks network access from QML views. Otherwise, a player could put the address of a picture into a text,
/// and its server would learn the IP address of every player who reads it.
namespace NoNetwork
{
void Install(QQmlEngine &engine);
} // namespace NoNetwork
