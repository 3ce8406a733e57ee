#pragma once

#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "base/ForEach.h"

/// The names and values of an enumeration's members, in declaration order.
class EnumMembers
{
public:
    struct Member {
        std::string_view name;
        std::int64_t value;
    };

    EnumMembers(std::initializer_list<Member> members);

    const std::vector<Member> &All() const { return members; }
    std::optional<std::int64_t> Value(std::string_view name) const;
    /// Returns an empty text if no member has the value.
    std::string_view Name(std::int64_t value) const;

private:
    std::vector<Member> members;
    std::unordered_map<std::string_view, std::int64_t> values;
    std::unordered_map<std::int64_t, std::string_view> names;
};

/// Returns the members of the enumeration E. Each enumeration defines it with ENUM_MEMBERS in one source
/// file.
template<class E>
const EnumMembers &MembersOf();

/// Returns the member's name, or the number as text if no member has this value.
template<class E>
std::string EnumName(E value)
{
    const auto name = MembersOf<E>().Name(std::int64_t(value));
    return name.empty() ? std::to_string(std::int64_t(value)) : std::string(name);
}

template<class E>
std::optional<E> EnumFromName(std::string_view name)
{
    const auto value = MembersOf<E>().Value(name);
    return value ? std::optional(E(*value)) : std::nullopt;
}

/// Makes an enumeration's member names available at run time: `ENUM_MEMBERS(GameMode, NotSelected, Default,
/// Ironman)`. The `switch` inside lets the compiler warn if a member is missing from the list.
#define ENUM_MEMBERS(Type, ...) \
    template<> \
    const EnumMembers &MembersOf<Type>() \
    { \
        static const EnumMembers members{FOR_EACH(ENUM_MEMBER, Type, __VA_ARGS__)}; \
        [[maybe_unused]] const auto nameAll = [](Type member) { \
            switch (member) { \
                FOR_EACH(ENUM_CASE, Type, __VA_ARGS__) \
                break; \
            } \
        }; \
        return members; \
    }
#define ENUM_MEMBER(Type, name) {#name, std::int64_t(Type::name)},
#define ENUM_CASE(Type, name) case Type::name:
