#pragma once

#include <string>
#include <type_traits>

#include "base/Enum.h"

namespace EnumExtensions
{
/// Returns the text of the function `DescriptionOf(E)`, if the enumeration declares one and the text is not
/// empty. Otherwise returns the member's name.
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
