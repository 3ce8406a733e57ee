#pragma once

#include <cstddef>

/// Length limits for new passwords, in characters. Sign-in accepts any length, because older passwords may be
/// shorter or longer.
namespace PasswordLength
{
constexpr size_t Min = 6;
constexpr size_t Max = 100;
} // namespace PasswordLength
