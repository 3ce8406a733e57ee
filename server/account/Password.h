#pragma once

#include <string>
#include <string_view>

/// Passwords are kept as hashes, each with a salt of its own.
namespace Password
{
/// Why it cannot become somebody's new one, for him to read; empty when it can.
std::string FindProblem(std::string_view password);
std::string Hash(std::string_view password);
bool Matches(std::string_view password, const std::string &hash);
} // namespace Password
