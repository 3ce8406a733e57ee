#include "server/account/Password.h"

#include <openssl/evp.h>

#include <stdexcept>
#include <vector>

#include "base/Base64.h"
#include "base/Guid.h"
#include "base/Utf8.h"
#include "data/account/PasswordLength.h"

namespace
{
std::string HashWithSalt(std::string_view password, const std::string &salt)
{
    std::vector<std::uint8_t> hash(32);
    constexpr int Rounds = 100'000;
    if (!PKCS5_PBKDF2_HMAC(password.data(), int(password.size()),
                           reinterpret_cast<const unsigned char *>(salt.data()), int(salt.size()), Rounds,
                           EVP_sha256(), int(hash.size()), hash.data()))
        throw std::runtime_error("Cannot hash a password");
    return salt + ' ' + Base64::Encode(hash);
}
} // namespace

std::string Password::FindProblem(std::string_view password)
{
    const auto characters = Utf8::ToCodePoints(password);
    if (Utf8::FromCodePoints(characters) != password) // invalid UTF-8 cannot be typed again
        return "This password has arrived garbled. Please type it again.";
    if (characters.size() < PasswordLength::Min || characters.size() > PasswordLength::Max)
        return "A password has " + std::to_string(PasswordLength::Min) + " to " +
               std::to_string(PasswordLength::Max) + " characters.";
    return "";
}

std::string Password::Hash(std::string_view password)
{
    return HashWithSalt(password, Guid::New().ToText());
}

bool Password::Matches(std::string_view password, const std::string &hash)
{
    return HashWithSalt(password, hash.substr(0, hash.find(' '))) == hash;
}
