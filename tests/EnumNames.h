#pragma once

#include <concepts>
#include <ostream>
#include <type_traits>

#include "base/Enum.h"

/// Makes failed comparisons print the names of enumerators instead of their bytes. The precompiled headers of
/// the tests include this. If the linker misses `MembersOf` of an enumeration, add its names to
/// EnumNames.cpp.
template<class E>
    requires(std::is_enum_v<E> && !std::convertible_to<E, int>)
void PrintTo(const E &value, std::ostream *out)
{
    *out << EnumName(value);
}
