#include "base/Base64.h"

#include <openssl/evp.h>

#include <algorithm>

std::string Base64::Encode(std::span<const std::uint8_t> bytes)
{
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0'); // OpenSSL appends a null character
    text.resize(size_t(
        EVP_EncodeBlock(reinterpret_cast<unsigned char *>(text.data()), bytes.data(), int(bytes.size()))));
    return text;
}

std::optional<std::vector<std::uint8_t>> Base64::Decode(std::string_view text)
{
    // Removes the padding and rejects invalid characters, because OpenSSL ignores white space at both ends
    // and counts the padding as bytes.
    const size_t padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    const auto isInvalid = [](char c) {
        return !((c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == '+' ||
                 c == '/');
    };
    const auto body = text.substr(0, text.size() - padding);
    if (text.size() % 4 != 0 || std::ranges::any_of(body, isInvalid))
        return {};
    std::vector<std::uint8_t> bytes(text.size() / 4 * 3);
    EVP_DecodeBlock(bytes.data(), reinterpret_cast<const unsigned char *>(text.data()), int(text.size()));
    bytes.resize(bytes.size() - padding);
    return bytes;
}
