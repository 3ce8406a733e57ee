#pragma once

#include <string>
#include <type_traits>

#include "base/Enum.h"

/// Texts of enumeration members.
namespace EnumExtensions
{
/// The member's description, which its enumeration declares with a function `DescriptionOf(E)` beside
/// it; else the member's name.
template<class E>
    requires std::is_enum_v<E>
std::string GetDescription(E value)
{
    if constexpr (requires { DescriptionOf(value); })
        if (const std::string_view description = DescriptionOf(value); !description.empty())
            return std::string(description);
    return EnumName(value);
}
} // namespace EnumExtensions
