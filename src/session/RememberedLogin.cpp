#include "session/RememberedLogin.h"

#include <stdexcept>

#include "base/Log.h"
#include "base/SimpleEncryption.h"
#include "base/Utf8.h"
#include "engine/DeploymentConfig.h"
#include "engine/Preferences.h"

namespace
{
constexpr auto WantedKey = "rememberLoginInfo";
constexpr auto EmailKey = "cachedEmail";
constexpr auto PasswordKey = "cachedPassword";

bool isWanted = false; ///< here, whatever other windows have been told since

bool AnyWindowWants()
{
    return Preferences::GetInt(WantedKey) == 1;
}

bool BelongsToAnotherWindow()
{
    return !isWanted && AnyWindowWants();
}
} // namespace

void RememberedLogin::ReadWish()
{
    isWanted = AnyWindowWants();
}

bool RememberedLogin::IsWanted()
{
    return isWanted;
}

void RememberedLogin::SetWanted(bool wanted)
{
    isWanted = wanted;
    Preferences::SetInt(WantedKey, wanted);
}

std::string RememberedLogin::Email()
{
    return BelongsToAnotherWindow() ? "" : Preferences::GetString(EmailKey);
}

std::string RememberedLogin::Password()
{
    const auto encrypted = BelongsToAnotherWindow() ? "" : Preferences::GetString(PasswordKey);
    return encrypted.empty() ? "" : DecryptPassword(encrypted).value_or("");
}

void RememberedLogin::Store(std::string_view email, std::string_view password)
{
    Preferences::Refresh();
    if (BelongsToAnotherWindow())
        return;
    Preferences::SetInt(WantedKey, isWanted); // another window may have been told otherwise
    Preferences::SetString(EmailKey, email);
    Preferences::SetString(PasswordKey, password.empty() ? "" : EncryptPassword(password));
}

void RememberedLogin::Forget()
{
    Preferences::Refresh();
    if (BelongsToAnotherWindow())
        return;
    Preferences::SetString(EmailKey, "");
    Preferences::SetString(PasswordKey, "");
}

std::string EncryptPassword(std::string_view password)
{
    return SimpleEncryption::Encrypt(password, LocalPassPhrase());
}

std::optional<std::string> DecryptPassword(std::string_view encrypted)
{
    try {
        auto password = SimpleEncryption::Decrypt(encrypted, LocalPassPhrase());
        // Once in 255 times a wrong pass phrase goes unnoticed and leaves random bytes.
        if (Utf8::Pack(Utf8::Unpack(password)) != password)
            throw std::runtime_error("It is no text");
        return password;
    } catch (const std::runtime_error &error) {
        Log::Warning(std::string("A remembered password cannot be read: ") + error.what());
        return {};
    }
}
