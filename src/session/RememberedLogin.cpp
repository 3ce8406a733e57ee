#include "session/RememberedLogin.h"

#include <stdexcept>

#include "base/Log.h"
#include "base/SimpleEncryption.h"
#include "base/Utf8.h"
#include "engine/DeploymentConfig.h"
#include "engine/FileLock.h"
#include "engine/Preferences.h"

namespace
{
constexpr auto WantedKey = "rememberLoginInfo";
constexpr auto EmailKey = "cachedEmail";
constexpr auto PasswordKey = "cachedPassword";

bool isWanted = false; ///< this instance's setting; other instances may have changed the preference
std::string ownEmail, ownPassword;  ///< last login used in this instance; the password is encrypted
std::optional<FileLock> openWindow; ///< shared lock, held by all running instances of the game

bool AnyWindowWants()
{
    return Preferences::GetInt(WantedKey) == 1;
}

/// Saves this instance's login. Does nothing if this player does not want to save the login but the player of
/// another instance does.
void Save()
{
    Preferences::Refresh();
    if (!isWanted && AnyWindowWants())
        return;
    Preferences::SetInt(WantedKey, isWanted);
    Preferences::SetString(EmailKey, ownEmail);
    Preferences::SetString(PasswordKey, ownPassword);
}
} // namespace

void RememberedLogin::Load()
{
    openWindow.emplace("open-windows.lock");
    const bool isOnlyWindow = !openWindow->IsTaken();
    openWindow->Share();
    isWanted = isOnlyWindow && AnyWindowWants();
    ownEmail = isOnlyWindow ? Preferences::GetString(EmailKey) : "";
    ownPassword = isOnlyWindow ? Preferences::GetString(PasswordKey) : "";
}

bool RememberedLogin::IsEnabled()
{
    return isWanted;
}

void RememberedLogin::SetEnabled(bool wanted)
{
    isWanted = wanted;
    Preferences::SetInt(WantedKey, wanted);
}

std::string RememberedLogin::Email()
{
    return ownEmail;
}

std::string RememberedLogin::Password()
{
    return ownPassword.empty() ? "" : DecryptPassword(ownPassword).value_or("");
}

void RememberedLogin::Store(std::string_view email, std::string_view password)
{
    ownEmail = email;
    ownPassword = password.empty() ? "" : EncryptPassword(password);
    Save();
}

void RememberedLogin::Forget()
{
    ownEmail.clear();
    ownPassword.clear();
    Save();
}

std::string EncryptPassword(std::string_view password)
{
    return SimpleEncryption::Encrypt(password, LocalPassPhrase());
}

std::optional<std::string> DecryptPassword(std::string_view encrypted)
{
    try {
        auto password = SimpleEncryption::Decrypt(encrypted, LocalPassPhrase());
        // With a wrong pass phrase, decryption fails in 254 of 255 cases. Otherwise it returns random bytes,
        // which are usually not valid UTF-8.
        if (Utf8::FromCodePoints(Utf8::ToCodePoints(password)) != password)
            throw std::runtime_error("It is no text");
        return password;
    } catch (const std::runtime_error &error) {
        Log::Warning(std::string("A remembered password cannot be read: ") + error.what());
        return {};
    }
}
