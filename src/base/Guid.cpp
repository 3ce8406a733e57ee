/*
 * Creates, parses and prints identifiers whose bytes are held in the order of the text form. New
 * ones come from a pool of random bytes that each thread has for itself, so no lock is needed.
 * Parsing and printing place the dashes by the same rule.
 */
#include "base/Guid.h"

#include <openssl/rand.h>

#include <algorithm>
#include <charconv>
#include <stdexcept>

namespace
{
// These bytes start the second to fifth groups of the 8-4-4-4-12 digits.
constexpr bool HasDashBefore(size_t byte)
{
    return byte == 4 || byte == 6 || byte == 8 || byte == 10;
}
} // namespace

Guid Guid::New()
{
    // Generates 256 identifiers at a time, because a call of `RAND_bytes` takes a microsecond, and every
    // message on a connection needs an identifier.
    thread_local std::array<Bytes, 256> generated;
    thread_local size_t remaining = 0;
    if (remaining == 0) {
        if (RAND_bytes(generated.front().data(), int(sizeof generated)) != 1)
            throw std::runtime_error("No random numbers to be had");
        // Set only after success, so that a failed call leaves the pool empty and the next call
        // tries again.
        remaining = generated.size();
    }
    auto bytes = generated[--remaining];
    bytes[6] = std::uint8_t((bytes[6] & 0x0f) | 0x40); // version 4: random
    bytes[8] = std::uint8_t((bytes[8] & 0x3f) | 0x80);
    return Guid(bytes);
}

std::optional<Guid> Guid::FromText(std::string_view text)
{
    // The loop relies on this length to stay within the text: 32 digits and 4 dashes.
    if (text.size() != 36)
        return {};
    Bytes bytes;
    const char *next = text.data();
    for (size_t i = 0; i < bytes.size(); ++i) {
        if (HasDashBefore(i) && *next++ != '-')
            return {};
        const auto [end, error] = std::from_chars(next, next + 2, bytes[i], 16);
        // For `4g`, parsing succeeds but stops after one character, so the end must be checked
        // too.
        if (error != std::errc() || end != next + 2)
            return {};
        next += 2;
    }
    return Guid(bytes);
}

std::string Guid::ToText() const
{
    static constexpr char digits[] = "0123456789abcdef";
    std::string text;
    for (size_t i = 0; i < bytes.size(); ++i) {
        if (HasDashBefore(i))
            text += '-';
        text += digits[bytes[i] >> 4];
        text += digits[bytes[i] & 15];
    }
    return text;
}

// Undoes itself when applied twice, so it serves both directions. The bytes `00112233 4455 6677`
// become `33221100 5544 7766`.
Guid::Bytes Guid::SwapGroups(Bytes bytes)
{
    std::reverse(bytes.begin(), bytes.begin() + 4);
    std::swap(bytes[4], bytes[5]);
    std::swap(bytes[6], bytes[7]);
    return bytes;
}
