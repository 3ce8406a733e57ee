#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A random 128-bit identifier.
class Guid
{
public:
    using Bytes = std::array<std::uint8_t, 16>;

    constexpr Guid() = default;
    /// Expects the bytes in the order in which the text form shows them.
    constexpr explicit Guid(const Bytes &bytes) : bytes(bytes) {}

    static Guid New();
    /// Parses `00112233-4455-6677-8899-aabbccddeeff`, ignoring letter case.
    static std::optional<Guid> FromText(std::string_view text);
    std::string ToText() const;

    /// Converts from the byte order used on the connection, where the first three groups are little-endian.
    static Guid FromWire(const Bytes &wire) { return Guid(SwapGroups(wire)); }
    Bytes ToWire() const { return SwapGroups(bytes); }

    friend constexpr auto operator<=>(const Guid &, const Guid &) = default;

private:
    static Bytes SwapGroups(Bytes bytes);

    Bytes bytes{};
};
