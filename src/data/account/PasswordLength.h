#pragma once

#include <cstddef>

/// How many characters a new password has. Whoever has an older one signs in with it, however long it is.
namespace PasswordLength
{
constexpr size_t Min = 6;
constexpr size_t Max = 100;
} // namespace PasswordLength
