#pragma once

#include <string_view>

#include "session/NetworkClient.h"

/// Encrypts what only the game server may read. Nothing when it is too long for that, which the player is
/// told.
std::optional<std::string> EncryptForServer(std::string_view text);

/// Sends the code from the player's phone behind the loading popup. False when it cannot be sent.
bool SendCode(std::string_view code);
