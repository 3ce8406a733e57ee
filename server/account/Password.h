#pragma once

#include <string>
#include <string_view>

/// Passwords are saved as hashes, each with its own salt.
namespace Password
{
/// Returns the reason why a new password is rejected, as a text for the player. Returns an empty text if it
/// is accepted.
std::string FindProblem(std::string_view password);
std::string Hash(std::string_view password);
bool Matches(std::string_view password, const std::string &hash);
} // namespace Password
