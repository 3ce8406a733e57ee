#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A saved account that the start screen lists. Accounts are saved when they sign in with "remember me"
/// turned on.
struct LobbyProfile {
    std::string Username;
    std::string Password; ///< encrypted
    std::string Email;
    std::int64_t LoginTimeTicks = 0; ///< in local time

    std::string ToJson() const;
    /// Returns `std::nullopt` if the text is not a valid profile.
    static std::optional<LobbyProfile> FromJson(std::string_view text);
};
