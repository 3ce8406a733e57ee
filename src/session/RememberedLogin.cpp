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
constexpr auto EnabledKey = "rememberLoginInfo";
constexpr auto EmailKey = "cachedEmail";
constexpr auto PasswordKey = "cachedPassword";

// The login of this instance of the game. All running instances share the preferences.
bool isEnabled = false;
std::string currentEmail, encryptedPassword;
std::optional<FileLock> instanceLock; ///< shared lock, held by all running instances of the game

bool IsEnabledInPreferences()
{
    return Preferences::GetInt(EnabledKey) == 1;
}

/// Saves this instance's login. Does nothing if only another instance of the game remembers its login.
void Save()
{
    Preferences::Refresh();
    if (!isEnabled && IsEnabledInPreferences())
        return;
    Preferences::SetInt(EnabledKey, isEnabled);
    Preferences::SetString(EmailKey, currentEmail);
    Preferences::SetString(PasswordKey, encryptedPassword);
}
} // namespace

void RememberedLogin::Load()
{
    instanceLock.emplace("open-windows.lock");
    const bool isOnlyInstance = !instanceLock->IsTaken();
    instanceLock->Share();
    isEnabled = isOnlyInstance && IsEnabledInPreferences();
    currentEmail = isOnlyInstance ? Preferences::GetString(EmailKey) : "";
    encryptedPassword = isOnlyInstance ? Preferences::GetString(PasswordKey) : "";
}

bool RememberedLogin::IsEnabled()
{
    return isEnabled;
}

void RememberedLogin::SetEnabled(bool wanted)
{
    isEnabled = wanted;
    Preferences::SetInt(EnabledKey, wanted);
}

std::string RememberedLogin::Email()
{
    return currentEmail;
}

std::string RememberedLogin::Password()
{
    return encryptedPassword.empty() ? "" : DecryptPassword(encryptedPassword).value_or("");
}

void RememberedLogin::Store(std::string_view email, std::string_view password)
{
    currentEmail = email;
    encryptedPassword = EncryptPassword(password);
    Save();
}

void RememberedLogin::Forget()
{
    currentEmail.clear();
    encryptedPassword.clear();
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
        // With a wrong pass phrase, decryption usually throws an exception, but sometimes returns random
        // bytes. These are recognised, because they are not valid UTF-8.
        if (Utf8::FromCodePoints(Utf8::ToCodePoints(password)) != password)
            throw std::runtime_error("It is not valid UTF-8");
        return password;
    } catch (const std::runtime_error &error) {
        Log::Warning(std::string("A saved password cannot be decrypted: ") + error.what());
        return {};
    }
}
