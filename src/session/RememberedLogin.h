#pragma once

#include <optional>
#include <string>
#include <string_view>

/// The e-mail address and password that are filled in on the sign-in form, if the player has enabled that.
///
/// Several instances of the game can run at the same time. Each shows the login that was last used in it, and
/// only the latest login of all instances is saved. An instance in which saving is turned off does not change
/// the login saved by another instance.
namespace RememberedLogin
{
/// Loads the saved login when the game starts. If another instance is already running, the login form stays
/// empty, because the saved login is probably in use there.
void Load();
bool IsEnabled();
void SetEnabled(bool wanted);

/// Return an empty text if no login is saved or it cannot be decrypted.
std::string Email();
std::string Password();

void Store(std::string_view email, std::string_view password);
void Forget();
} // namespace RememberedLogin

/// Passwords are saved on this device only in this encrypted form.
std::string EncryptPassword(std::string_view password);
/// Returns `std::nullopt` if the text is damaged or was encrypted with another pass phrase.
std::optional<std::string> DecryptPassword(std::string_view encrypted);
