#pragma once

#include <optional>
#include <string>
#include <string_view>

/// The e-mail and password that fill the sign-in form, if the player wants that.
///
/// Each window offers the login that was last used in it. The device saves one login for the next start: the
/// latest from any window. A window whose player does not want to be remembered leaves it unchanged while
/// another window's player does.
namespace RememberedLogin
{
/// Reads the saved login when the game starts. While another window is open, that login may be in use there.
/// Then this window begins without one, and remembers none until its player asks for it.
void Load();
bool IsEnabled();
void SetEnabled(bool wanted);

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
