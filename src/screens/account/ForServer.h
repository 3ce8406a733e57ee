#pragma once

#include <string_view>

#include "session/NetworkClient.h"

/// Encrypts a text with the public key of the game server. Returns `std::nullopt`, after showing an error, if
/// this fails, for example because the text is too long.
std::optional<std::string> EncryptForServer(std::string_view text);

/// Sends a two-factor authentication code to the server and shows the loading popup. Returns false if the
/// code cannot be encrypted.
bool SendCode(std::string_view code);
