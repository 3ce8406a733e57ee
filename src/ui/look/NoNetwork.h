#pragma once

class QQmlEngine;

/// Keeps views off the network. Whoever got the address of a picture into a text would otherwise learn the
/// address of every player who reads it.
namespace NoNetwork
{
void Install(QQmlEngine &engine);
} // namespace NoNetwork
