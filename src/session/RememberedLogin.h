#pragma once

#include <optional>
#include <string>
#include <string_view>

/// The e-mail and password that fill the sign-in form at the next start, if the player wants that.
///
/// The device remembers one login for all windows of the game, but each window's player has a wish of his
/// own. While he wants none and another one does, that login is not there for him: he neither sees nor
/// changes it.
namespace RememberedLogin
{
/// At the start of the game, when the wish is that of whoever has played here last.
void ReadWish();
bool IsWanted();
void SetWanted(bool wanted);

/// Empty when there is none, or when it cannot be read.
std::string Email();
std::string Password();

void Store(std::string_view email, std::string_view password);
void Forget();
} // namespace RememberedLogin

/// The only form in which a password stays on this device.
std::string EncryptPassword(std::string_view password);
/// Nothing for a damaged text, and for one that was made with another pass phrase.
std::optional<std::string> DecryptPassword(std::string_view encrypted);
