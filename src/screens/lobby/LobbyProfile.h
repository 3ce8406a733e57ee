#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// An account that has signed in on this device with "remember" on.
struct LobbyProfile {
    std::string Username;
    std::string Password; ///< encrypted
    std::string Email;
    std::int64_t LoginTimeTicks = 0; ///< in local time

    std::string ToJson() const;
    /// Nothing for a text that holds no profile.
    static std::optional<LobbyProfile> FromJson(std::string_view text);
};
