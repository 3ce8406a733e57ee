#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A number of 128 bits that nobody else has.
class Guid
{
public:
    using Bytes = std::array<std::uint8_t, 16>;

    constexpr Guid() = default;
    /// The bytes in the order in which the text shows them.
    constexpr explicit Guid(const Bytes &bytes) : bytes(bytes) {}

    static Guid New();
    /// Reads `00112233-4455-6677-8899-aabbccddeeff`, in any letter case.
    static std::optional<Guid> FromText(std::string_view text);
    std::string ToText() const;

    /// On the wire the first three groups travel with their lowest byte first.
    static Guid FromWire(const Bytes &wire) { return Guid(SwapGroups(wire)); }
    Bytes ToWire() const { return SwapGroups(bytes); }

    friend constexpr auto operator<=>(const Guid &, const Guid &) = default;

private:
    static Bytes SwapGroups(Bytes bytes);

    Bytes bytes{};
};
