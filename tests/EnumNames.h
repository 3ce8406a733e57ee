#pragma once

#include <concepts>
#include <ostream>
#include <type_traits>

#include "base/Enum.h"

/// Null in tests if the enumeration has no ENUM_MEMBERS.
template<class E>
[[gnu::weak]] const EnumMembers &MembersOf();

/// Makes failed comparisons print the names of enumerators, or their numbers if they have no names. gtest
/// would print their bytes. The precompiled headers of the tests include this.
template<class E>
    requires(std::is_enum_v<E> && !std::convertible_to<E, int>)
void PrintTo(const E &value, std::ostream *out)
{
    *out << (&MembersOf<E> ? EnumName(value) : std::to_string(std::int64_t(value)));
}
